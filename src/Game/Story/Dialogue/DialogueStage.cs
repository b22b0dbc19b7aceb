/*
 * Builds the node tree of the conversation screen in code and connects the parts that run it.
 * Build creates the hall, the portrait, name plate, speech box and place for answers, then the
 * presenters that fill them, and last the runner and the StoryController it returns. The small
 * builder methods hand back just the nodes and labels that presenters need. Two private components
 * keep the portrait's scale and the selected control right from frame to frame.
 */
using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>Builds the hall in which conversations are held: the speaker before the window, answers and words at the foot.</summary>
public static partial class DialogueStage
{
    private const int Order = 60;

    /// <summary>On a desktop half as large again.</summary>
    internal static readonly Vector2 PortraitSize = new(232, 226);

    public static StoryController Build(GameController game)
    {
        var root = new Node("Story");
        game.dialogueManagerContainer = root;
        var canvas = Widgets.AddCanvas("Dialogue", Order, root).Node;
        var hall = canvas.AddRect("Content").Node;
        hall.AddImage("Darkness", color: CourtTheme.Ink);
        var backdrop = Wallpaper.Lay(hall, "Hall", "Scenes/Hall");

        // An invisible button over the hall: a click anywhere on it hurries the line up. Portrait
        // frame, name plate and speech box take no hits, so that clicks on them get through to it.
        var goOn = hall.AddImage("Go on", color: Color.Clear).Node.Add(new Button { Colors = null });
        // The stage keeps a fixed size in the centre, and the positions below are measured from
        // its edges.
        var stage = hall.AddRect("Story").Pin(Alignment.Center, size: new Vector2(1280, 720)).Node;
        var (frame, portrait) = PortraitFrame(stage);
        var (plate, name) = NamePlate(stage);
        var (text, sign) = Speech(stage);
        var options = stage.AddRect("Options").Pin(Alignment.Bottom, new Vector2(0, 140), new Vector2(880, 44)).Node;

        // Made ahead of the other presenters because the button and the cancel key call it; it
        // joins the list further down.
        var lines = root.Add(new LinePresenter { text = text, waitingSign = sign });
        goOn.Clicked += lines.RequestHurryUp;
        var focus = hall.Add(new UIMenuFocusController { defaultSelection = goOn, cancelClosesMenu = false });
        // Cancel does what a click does, and the conversation is not closed by it.
        focus.SetCancelCallback(() =>
        {
            lines.RequestHurryUp();
            return true;
        });
        hall.Add(new KeepSelected { Control = goOn });

        var runner = root.Add(new DialogueRunner { variableStorage = root.Add(new ProfilePersistedVariableStorageBehaviour { gameController = game }) });
        // The order counts. At the start each presenter is awaited in turn, so HostsHall has set
        // the picture before FullscreenDialogueSystem shows the stage. When options are offered,
        // the first answer in this order is taken.
        runner.presenters.AddRange(
        [
            root.Add(new HostsHall { hall = backdrop, game = game }),
            root.Add(new FullscreenDialogueSystem { container = hall, canvasGroup = hall.Add(new Group { Opacity = 0 }) }),
            root.Add(new AvatarDialoguePresenter { avatarCenter = portrait, frame = frame }),
            root.Add(new CharacterNameVisibility { plate = plate, characterName = name }),
            lines,
            root.Add(new OptionsPresenter { container = options, goOn = goOn }),
            hall.Add(new MobileDialogueLayout
            {
                stage = stage.Rect!, portrait = frame.Rect!, plate = plate.Rect!, speech = text.Node.Parent!.Rect!, text = text, options = options.Rect!,
            }),
        ]);
        // The hall stays hidden until FullscreenDialogueSystem activates it at the start of a
        // conversation.
        hall.Active = false;
        return root.Add(new StoryController { dialogueRunner = runner, soundtrackController = game.soundtrackController });
    }

    /// <summary>The gilded edge lies over the portrait's.</summary>
    internal static (Node Frame, Node Portrait) PortraitFrame(Node stage)
    {
        // 232 by 226, half as large again, makes a frame of 348 by 339.
        var holder = stage.AddRect("Portrait").Pin(Alignment.Bottom, new Vector2(0, 226), PortraitSize * 1.5f).Node;
        var mask = holder.AddRect("Mask").Node;
        mask.Add(new Mask());
        // Starts at the unscaled size and hangs from the top, so that growth goes downwards and
        // the mask cuts it at the foot.
        var person = mask.AddRect("Person").Pin(Alignment.Top, size: PortraitSize).Node;
        person.Add(new GrowsWithFrame { frame = holder.Rect! });
        var frame = holder.AddImage("Frame", SpeechView.FrameSprite);
        (frame.Kind, frame.TakesHits) = (ImageKind.Sliced, false);
        frame.Rect.Fill();
        // Added after the frame and centred on the holder, outside the mask, so it is not cut off
        // with the person.
        holder.AddRect("Affection").Pin(Alignment.Center, size: new Vector2(192)).Node.Add<AffectionGainVisualizer>();
        return (holder, person);
    }

    /// <summary>
    /// Returns the plate's node as well as the label, because the plate is hidden whole when a line
    /// has no speaker.
    /// </summary>
    internal static (Node Plate, Label Name) NamePlate(Node stage)
    {
        var plate = stage.AddPanel("Box");
        plate.TakesHits = false;
        plate.Rect.Pin(Alignment.Bottom, new Vector2(0, 192), new Vector2(344, 40));
        var name = plate.Node.AddLabel("Name", "", 20, heading: true);
        CourtTheme.SpeakerName(name);
        name.Wraps = false;
        return (plate.Node, name);
    }

    private static (Label Text, Node WaitingSign) Speech(Node stage)
    {
        var speech = stage.AddPanel("Speech");
        speech.TakesHits = false;
        speech.Rect.Pin(Alignment.Bottom, new Vector2(0, 20), new Vector2(880, 112));
        var text = speech.Node.AddLabel("Text", "", 20, alignment: Alignment.TopLeft);
        (text.Margins, text.LineSpacing) = (new Edges(24, 18, 24, 12), 4);
        return (text, WaitingSign(speech.Node, Alignment.BottomRight, new Vector2(-20, 16)));
    }

    /// <summary>Shown while the words above it wait for the player.</summary>
    internal static Node WaitingSign(Node parent, Alignment corner, Vector2 place)
    {
        var sign = parent.AddImage("Waiting", Resources.Sprite("UI/Hud/SpeechPointer"));
        sign.TakesHits = false;
        sign.Rect.Pin(corner, place, new Vector2(22, 14));
        (sign.Rect.Pivot, sign.Node.LocalRotation, sign.Node.Active) = (new Vector2(0.5f), 180, false);
        // Comes back inactive and turned by 180 degrees about its middle; LinePresenter activates
        // it once a line is written out.
        return sign.Node;
    }

    /// <summary>Enlarges the person with the frame; what is then too much is cut off at the foot.</summary>
    private sealed class GrowsWithFrame : Component
    {
        public required Rect frame { get; init; }

        /// <summary>
        /// A frame 348 wide gives 348 / 232 = 1.5. It is worked out each frame because the mobile
        /// layout is given the same frame and may resize it.
        /// </summary>
        protected override void OnUpdate() => Wallpaper.Enlarge(Node, frame.Width / PortraitSize.X);
    }

    /// <summary>Keys reach the selected control, and menus above take the selection with them when they close.</summary>
    private sealed class KeepSelected : Component
    {
        public required Selectable Control { get; init; }

        protected override void OnUpdate()
        {
            // Checked each frame, and a selection that exists is left alone, so buttons and menus
            // keep theirs.
            if (Focus.Selected == null && Control.CanBeUsed) Control.Select();
        }
    }
}
