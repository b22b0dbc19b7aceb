using Engine;

namespace Game.UI;

/// <summary>The Silver Queen, who saves a piece now and then and says so, in front of whoever speaks there.</summary>
public sealed class QueenInterjection : Component
{
    private static readonly string[] interjections = ["queen_interjection_1", "queen_interjection_2", "queen_interjection_3", "queen_interjection_4"];

    private SpeechView _view = null!;
    private TypingMachine _typingMachine = null!;
    private int _line;

    protected override void OnCreated()
    {
        _view = new SpeechView(Node, order: 6);
        _typingMachine = new TypingMachine(_view.Message, Node.Add<TypingBlips>());
    }

    public async Task OnFigureProtected()
    {
        var line = ++_line;
        _view.Present(Character.SilverQueen);
        _typingMachine.Clear();
        _view.Container.Active = _view.Content.Node.Active = true;
        Cover(true);
        var text = Localization.GetString(Chance.Decoration.Pick(interjections));
        _view.MakeRoomFor(text);
        await _typingMachine.Type(new SpokenLine(text, Characters.InternalName(Character.SilverQueen)), 30, Lifetime);
        await Wait.Seconds(1, Lifetime);
        // Another piece may have been saved meanwhile.
        if (line == _line) await CanvasDissolver.Dissolve(_view.Content, 0.5f, Lifetime);
        if (line != _line) return;
        _view.Container.Active = false;
        Cover(false);
    }

    private static void Cover(bool covers) => GameController.instance.OrNull()?.characterInterjections.OrNull()?.IsCoveredByQueen = covers;
}
