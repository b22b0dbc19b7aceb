using Engine;

namespace Game.UI;

/// <summary>Keeps a text on its node in the player's language, also when that changes while it is read.</summary>
public sealed class LocalizedText : Component
{
    private Func<string>? _words;
    private string? _key;
    private bool _hasSigns;

    /// <summary>Costs nothing for the key that it has, so it may be called in every frame.</summary>
    public void SetKey(string key)
    {
        if (key == _key) return;
        Say(key.Length > 0 ? Words(key) : null);
        _key = key;
    }

    private static Func<string> Words(string key) => () => Localization.GetString(key);

    /// <summary>Shows the signs for mana and action points behind their words.</summary>
    public bool HasSigns
    {
        get => _hasSigns;
        set
        {
            _hasSigns = value;
            Refresh();
        }
    }

    /// <summary>Both at once: the old words may speak of something that is gone.</summary>
    public void Say(Func<string> words, bool withSigns)
    {
        _hasSigns = withSigns;
        Say(words);
    }

    public void Say(Func<string>? words)
    {
        (_words, _key) = (words, null);
        Refresh();
    }

    private void Refresh()
    {
        if (_words == null || Node.Get<IText>() is not { } text) return;
        if (HasSigns) text.ShowWithSigns(_words());
        else text.Text = _words();
    }

    protected override void OnEnabled()
    {
        Localization.OnLanguageChanged += Refresh;
        Refresh();
    }

    protected override void OnDisabled() => Localization.OnLanguageChanged -= Refresh;
}
