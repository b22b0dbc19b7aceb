using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Story;

/// <summary>At the end of the campaign the player chooses with whom to leave. Who would not come stands there as a shadow.</summary>
public sealed partial class FinaleCharacterSelection : Component
{
    private static readonly Character[] Companions =
    [
        Character.Knight, Character.General, Character.BloodQueen, Character.MelancholicQueen,
        Character.Zezu, Character.Divire, Character.MimicQueen, Character.DanceMonarch,
    ];

    private readonly AsyncSignal<Character?> _characterSignal = new("Finale character");
    private readonly List<SelectableCharacter> _choices = [];
    private MenuPage _page = null!;

    public static FinaleCharacterSelection Create()
    {
        var canvas = Widgets.AddCanvas("Finale", 60);
        canvas.Node.Active = false;
        return canvas.Node.Add<FinaleCharacterSelection>();
    }

    protected override void OnCreated()
    {
        Node.AddImage("Darkness", color: CourtTheme.Ink);
        Wallpaper.Lay(Node, "Hall", "Scenes/Hall");
        Node.AddImage("Shade", color: new Color(0, 0, 0, 0.5f));
        Node.AddLabel("Title", "finale_choice_title", 30, heading: true).Rect.Pin(Alignment.Center, new Vector2(0, 286), new Vector2(1000, 40));
        for (var i = 0; i < Companions.Length; i++)
        {
            var choice = SelectableCharacter.Create(Companions[i], Node, OnCharacterTapped);
            choice.Get<Rect>()!.Pin(Alignment.Center, new Vector2((i % 4 - 1.5f) * 260, i < 4 ? 120 : -160), new Vector2(232, 264));
            _choices.Add(choice);
        }
        _page = Node.Add(new MenuPage());
    }

    protected override void OnEnabled()
    {
        _characterSignal.Clear();
        if (GameController.instance is { } game) Render(game.GetCurrentProfileState());
    }

    public void Render(ProfileState profile)
    {
        foreach (var choice in _choices) choice.SetEnabled(profile.storyState.HasUnlockedFinale(choice.character));
        var first = _choices.Find(choice => choice.CanBeChosen);
        if (first != null) _page.Choose(first.Get<Button>()!);
        Preview(first?.character);
    }

    /// <summary>Where there is room for the companion alone, the player looks at several before leaving with one.</summary>
    private void OnCharacterTapped(Character character)
    {
        if (MobileViewport.IsNarrow) Preview(character);
        else _characterSignal.SendSignal(character);
    }

    public async Task<Character> SelectCharacter() => (await _characterSignal.WaitForSignal(Lifetime))!.Value;
}
