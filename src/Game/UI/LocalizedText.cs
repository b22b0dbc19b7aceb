using Engine;

namespace Game.UI;

/// <summary>Keeps a text on its node in the player's language.</summary>
public sealed class LocalizedText : Component
{
    private string _key = "";

    public string Key => _key;

    public void SetKey(string key)
    {
        _key = key;
        Refresh();
    }

    public void Refresh()
    {
        if (_key.Length > 0 && Node.Get<IText>() is { } text) text.Text = Localization.GetString(_key);
    }

    protected override void OnEnabled()
    {
        Localization.OnLanguageChanged += Refresh;
        Refresh();
    }

    protected override void OnDisabled() => Localization.OnLanguageChanged -= Refresh;
}
