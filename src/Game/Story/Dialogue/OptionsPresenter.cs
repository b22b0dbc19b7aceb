/*
 * Builds a button for each answer, waits frame by frame until one is pressed and returns its
 * index. While the answers stand, the go-on button is inactive, so that a click meant for an
 * answer cannot also hurry the conversation. The buttons live for one question and are removed
 * however the wait ends.
 */
using System.Numerics;
using Engine;

namespace Game.UI;

/// <summary>Offers the player's answers as buttons, two beside each other.</summary>
public sealed class OptionsPresenter : DialoguePresenter
{
    private const float Width = 436, Height = 44;

    private readonly List<Button> _buttons = [];
    private MenuPage _page = null!;
    /// <summary>
    /// Null while the player has not answered; a button's callback sets it and thereby ends the
    /// wait.
    /// </summary>
    private int? _chosen;

    /// <summary>Where the answers stand, from its lower edge up.</summary>
    public required Node container { get; init; }

    /// <summary>What the player uses between the answers; it rests meanwhile.</summary>
    public required Button goOn { get; init; }

    protected override void OnCreated()
    {
        container.Active = false;
        _page = container.Add(new MenuPage { IsFinal = true });
    }

    public override async Task<int?> RunOptionsAsync(IReadOnlyList<string> options, CancellationToken token)
    {
        _chosen = null;
        goOn.Node.Active = false;
        try
        {
            for (var i = 0; i < options.Count; i++) Add(i, options[i], options.Count);
            container.Active = true;
            // Needs at least one option, which the script reader ensures by making a choice from a
            // '>' line.
            _page.Choose(_buttons[0]);
            while (_chosen == null) await Wait.NextFrame(token);
            return _chosen;
        }
        finally
        {
            // Runs on cancellation too, when the stage itself may already be destroyed; hence the
            // checks below.
            foreach (var button in _buttons) button.Node.Destroy();
            _buttons.Clear();
            if (container.Exists()) container.Active = false;
            if (goOn.Exists()) goOn.Node.Active = true;
        }
    }

    public override void Retell(SpokenLine line, IReadOnlyList<string> options)
    {
        // Does nothing while no answers stand. Otherwise the texts come in the order of the
        // buttons.
        for (var i = 0; i < _buttons.Count; i++) _buttons[i].Node.GetInChildren<Label>()!.Text = options[i];
    }

    private void Add(int index, string answer, int count)
    {
        var button = container.AddButton($"Option {index + 1}", "", () => _chosen = index);
        // Rows are counted from the bottom. Of three answers, 0 and 1 get above = 1 and stand side
        // by side, while 2 gets above = 0 and, being last without a neighbour, is centred.
        int row = index / 2, above = (count - 1) / 2 - row;
        var aside = index == count - 1 && index % 2 == 0 ? 0 : (index % 2 - 0.5f) * (Width + CourtTheme.ButtonGap);
        button.Rect.Pin(Alignment.Bottom, new Vector2(aside, above * (Height + CourtTheme.ButtonGap)), new Vector2(Width, Height));
        // The container is still inactive while the buttons are made, so the search must include
        // inactive nodes.
        button.Node.GetInChildren<Label>(inactive: true)!.Text = answer;
        _buttons.Add(button);
    }
}
