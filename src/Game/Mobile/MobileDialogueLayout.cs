/*
 * Arranges a conversation's portrait, name plate, words and answers for the narrow window. A new
 * line, a new set of answers or a retelling only marks the screen through
 * MobileSceneLayout.Refresh; LayOut runs late in the frame and measures the texts as they stand
 * then. Words and answers hang down from one shared height, while portrait and plate stand above
 * it, or in a column to the left when the window is wide and low.
 */
using Engine;

namespace Game.Mobile;

/// <summary>
/// A conversation in a narrow window: the speaker above, the words below from a line that stays, answers under them. In a phone that lies
/// down the speaker stands at the left.
/// </summary>
public sealed class MobileDialogueLayout : DialoguePresenter, IPhoneLayout
{
    private const float Gap = 8, PlateHeight = 40, WidestColumn = 480, LeastPortrait = 120, LeastSpeech = 84, LeastAnswer = 48;

    /// <summary>The last line ends above the sign that waits in the corner.</summary>
    private static readonly Edges AroundWords = new(18, 16, 18, 26);

    public required Rect stage { get; init; }

    public required Rect portrait { get; init; }

    public required Rect plate { get; init; }

    public required Rect speech { get; init; }

    public required Label text { get; init; }

    /// <summary>Where the answers come and go.</summary>
    public required Rect options { get; init; }

    public override Task RunLineAsync(SpokenLine line, CancellationToken token)
    {
        MobileSceneLayout.Refresh(this);
        return Task.CompletedTask;
    }

    public override Task<int?> RunOptionsAsync(IReadOnlyList<string> options, CancellationToken token)
    {
        // Marking comes before the base call, yet nothing is measured until the late update, so
        // answers added by then are counted.
        MobileSceneLayout.Refresh(this);
        return base.RunOptionsAsync(options, token);
    }

    public override void Retell(SpokenLine line, IReadOnlyList<string> options) => MobileSceneLayout.Refresh(this);

    public void LayOut(MobileViewport viewport)
    {
        stage.Fill();
        var safe = viewport.Safe;
        var beside = viewport.Expanded && viewport.Lies;
        var width = beside ? 0.62f * safe.Width - 32 : MathF.Min(safe.Width - 2 * Gap, WidestColumn);
        var left = beside ? safe.X + 0.38f * safe.Width : safe.Center.X - width / 2;

        text.Margins = AroundWords;
        var words = MathF.Max(LeastSpeech, text.Block.Measure(width - AroundWords.Width).Y + AroundWords.Height);
        var answers = LayOutAnswers(width);
        var face = DialogueStage.PortraitSize;
        var above = beside ? Gap : LeastPortrait + PlateHeight + 2 * Gap;
        // The line stays at 48% of the safe height (70% beside a portrait) and rises only when
        // words, answers and three gaps need more room below.
        var line = MathF.Max(safe.Y + (beside ? 0.7f : 0.48f) * safe.Height, safe.Y + words + answers + 3 * Gap);
        // Applied last, so the room above wins. Upright that is 120 + 40 + 16 = 176 points, of
        // which plate and gaps leave the portrait at least 112, if it is that tall.
        line = MathF.Min(line, safe.Max.Y - above);
        speech.Place(new Area(left, line - words, width, words));
        options.Place(new Area(left, line - words - Gap - answers, width, answers));

        var foot = beside ? safe.Center.Y - face.Y / 2 : line + PlateHeight + 2 * Gap;
        var middle = beside ? safe.X + 0.19f * safe.Width : safe.Center.X;
        face.Y = MathF.Min(face.Y, safe.Max.Y - Gap - foot);
        portrait.Place(new Area(middle - face.X / 2, foot, face.X, face.Y));
        plate.Place(new Area(middle - plate.Width / 2, foot - Gap / 2 - PlateHeight, plate.Width, PlateHeight));
    }

    /// <summary>Returns how high they are together.</summary>
    private float LayOutAnswers(float width)
    {
        var height = 0f;
        foreach (var answer in options.Node.Children)
        {
            // Children already destroyed or without a label take no room; with no answers left the
            // height is 0.
            if (answer.IsGone || answer.GetInChildren<Label>() is not { } label) continue;
            label.Wraps = true;
            var own = MathF.Max(LeastAnswer, label.Block.Measure(width - label.Margins.Width).Y + 20);
            answer.Rect!.Top(0, height, width, own);
            height += own + CourtTheme.ButtonGap;
        }
        return height;
    }
}
