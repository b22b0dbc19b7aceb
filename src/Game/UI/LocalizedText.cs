using Engine;

namespace Game.UI;

/// <summary>Keeps a text on its node in the player's language.</summary>
public sealed class LocalizedText : Component
{
    private string _key = "";

    public string Key => _key;

    /// <summary>Shows the signs for mana and action points behind their words.</summary>
    public bool HasSigns
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    public void SetKey(string key)
    {
        _key = key;
        Refresh();
    }

    public void Refresh()
    {
        if (_key.Length == 0 || Node.Get<IText>() is not { } text) return;
        var words = Localization.GetString(_key);
        if (HasSigns) text.ShowWithSigns(words);
        else text.Text = words;
    }

    protected override void OnEnabled()
    {
        Localization.OnLanguageChanged += Refresh;
        Refresh();
    }

    protected override void OnDisabled() => Localization.OnLanguageChanged -= Refresh;
}
