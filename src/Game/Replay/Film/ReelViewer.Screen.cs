using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Replay;

/// <summary>The upright picture in a thin gold frame, and below it what one can do with the film.</summary>
public sealed partial class ReelViewer : IPhoneLayout
{
    /// <summary>Above everything, messages included.</summary>
    private const int Order = 1000;

    private const float CoinSize = 44, IconRise = 2, ShareHeight = 48, SparkleBeat = 0.07f, SparklePause = 2.6f;

    private static readonly Color Dimmed = Color.Hex("9E9499");
    private static readonly int[] SparkleFrames = [0, 1, 2, 2, 1, 0];
    private static readonly Sprite[] SparkleArt = [Art("ReelSparkle1"), Art("ReelSparkle2"), Art("ReelSparkle3")];

    private Node _root = null!;
    private Image _reel = null!;
    private Image _progress = null!;
    private Image _progressFill = null!;
    private Button _close = null!;
    private Group _controls = null!;
    private readonly List<(Button Coin, Rect Icon)> _coins = [];
    private Button _again = null!;
    private Button _save = null!;
    private Button _share = null!;
    private Image _shareMark = null!;
    private Label _shareLabel = null!;
    private Label _status = null!;
    private Image[] _sparkles = [];

    public Button WatchAgainButton => _again;
    public Button SaveButton => _save;
    public Button ShareButton => _share;
    public Button CloseButton => _close;
    public Label Status => _status;
    public bool ControlsSettled => _controlsAge >= 0.6f;

    public void LayOut(MobileViewport viewport) => Arrange(viewport.Safe);

    /// <summary>A tall picture with 44 points above and at least 120 below.</summary>
    private void Arrange(Area safe)
    {
        var height = MathF.Floor(MathF.Min(safe.Height - 44 - 100 - 20, (safe.Width - 32) * 16 / 9));
        var width = MathF.Round(height * 9 / 16);
        var (top, left) = (safe.Max.Y - 44, MathF.Round(safe.Center.X - width / 2));
        Put(_reel.Rect, left, top - height, width, height);
        Put(_progress.Rect, left, top - height - 8, width, 4);
        Put(_close.Rect, safe.Max.X - 48, top, 44, 44);

        var row = 2 * MathF.Round(MathF.Min(safe.Width - 32, 360) / 2);
        var room = MathF.Round(MathF.Max(top - height - 14 - safe.Y - 8, 100));
        Put(_controls.Node.Rect!, MathF.Round(safe.Center.X - row / 2), MathF.Round(safe.Y + 8), row, room);
        var (side, line) = (row < 320 ? 50 : 54, room - 4 - ShareHeight);
        Center(_share.Rect, side, line, row - 2 * side, ShareHeight);
        Center(_again.Rect, 0, line + 2, CoinSize, CoinSize);
        Center(_save.Rect, row - CoinSize, line + 2, CoinSize, CoinSize);
        ArrangeCaption(_again, 1);
        ArrangeCaption(_save, -1);
        Put(_status.Rect, 0, MathF.Max(0, line - 44), row, 24);
        ArrangeShare(row - 2 * side);
    }

    /// <summary>A caption wider than its coin reaches towards the middle of the page.</summary>
    private static void ArrangeCaption(Button coin, int inwards)
    {
        var caption = coin.Node.Find("Caption")!.Get<Label>()!;
        var width = 2 * MathF.Ceiling(MathF.Min(caption.PreferredSize.X + 2, 100) / 2);
        caption.Rect.Pin(Alignment.Bottom, new Vector2(inwards * MathF.Round(MathF.Max(width / 2 - CoinSize / 2 - 14, 0)), -19), new Vector2(width, 16));
    }

    /// <summary>Sign and words stand in the middle as one.</summary>
    private void ArrangeShare(float width)
    {
        var words = MathF.Ceiling(MathF.Min(_shareLabel.PreferredSize.X + 1, width - 36 - 26));
        var left = MathF.Round((width - 26 - words) / 2);
        Put(_shareMark.Rect, left, 14, 20, 20);
        Put(_shareLabel.Rect, left + 26, 9, words, 30);
        Put(_sparkles[0].Rect, 26, 36, 14, 14);
        Put(_sparkles[1].Rect, width - 40, -4, 14, 14);
    }

    private static void Put(Rect rect, float x, float y, float width, float height) => rect.Pin(Alignment.BottomLeft, new Vector2(x, y), new Vector2(width, height));

    private static void Center(Rect rect, float x, float y, float width, float height)
    {
        Put(rect, x, y, width, height);
        (rect.Pivot, rect.AnchoredPosition) = (new Vector2(0.5f), new Vector2(x + width / 2, y + height / 2));
    }

    private void BuildScreen()
    {
        Node.Add(new Canvas { Order = Order });
        _root = Node;
        _root.AddImage("Backdrop", color: Color.Hex("060509"));
        _reel = _root.AddImage("Reel", color: ReelRig.Gold);
        var screen = _reel.Node.AddImage("Screen");
        screen.Texture = _rig.Output;
        screen.Rect.Fill(new Edges(2));
        _progress = _root.AddImage("Progress", color: Color.White with { A = 0.14f });
        _progressFill = _progress.Node.AddImage("Fill", color: ReelRig.Crimson);

        _close = AddControl(_root, "Close", null, Close);
        AddIcon(_close.Node, "ReelClose");
        var controls = _root.AddRect("Controls");
        _controls = controls.Node.Add<Group>();
        _again = AddCoin("Watch again", "reel_watch_again", "ReelReplayMark", Play);
        _save = AddCoin("Save", "reel_save", "ReelSaveMark", () => Deliver(share: false).Forget());
        _share = AddControl(controls.Node, "Share", "ReelShareBanner", () => Deliver(share: true).Forget(), border: 6);
        _shareMark = AddIcon(_share.Node, "ReelShareMark");
        _shareLabel = _share.Node.AddLabel("Label", "", 20, alignment: Alignment.Left);
        (_shareLabel.Color, _shareLabel.MinimumSize, _shareLabel.Wraps) = (CourtTheme.Ink, 12, false);
        _sparkles = [_share.Node.AddImage("Twinkle"), _share.Node.AddImage("Twinkle")];
        _status = controls.Node.AddLabel("Status", "", 14);
        _status.Color = CourtTheme.Muted;
        Node.Add(new MenuPage { First = _close, Left = Close });
        ShowControls(false);
        // Where no phone's layout runs, the page stands in the middle all the same.
        Arrange(new Area(0, 0, Node.Rect!.Width, Node.Rect.Height));
    }

    private Button AddCoin(string name, string key, string icon, Action clicked)
    {
        var coin = AddControl(_controls.Node, name, "ReelCoin", clicked);
        _coins.Add((coin, AddIcon(coin.Node, icon).Rect));
        var caption = coin.Node.AddLabel("Caption", key, 14);
        (caption.Color, caption.Wraps) = (CourtTheme.Muted, false);
        return coin;
    }

    private static Button AddControl(Node parent, string name, string? face, Action clicked, float border = 0)
    {
        var image = parent.AddImage(name, face == null ? null : Face(face), face == null ? Color.Clear : null);
        if (border > 0) image.Kind = ImageKind.Sliced;
        var button = image.Node.Add<Button>();
        if (face != null) button.Sprites = new StateSprites { Pressed = Face(face + "Pressed") };
        button.Clicked += clicked;
        return button;

        Sprite Face(string art) => new(Resources.Texture("UI/MobileArt/" + art)) { Border = new Vector4(border) };
    }

    private static Image AddIcon(Node parent, string name)
    {
        var icon = parent.AddImage("Icon", Art(name));
        icon.TakesHits = false;
        icon.Rect.Pin(Alignment.Center, new Vector2(0, IconRise), icon.NativeSize);
        return icon;
    }

    internal static Sprite Art(string name) => Resources.Sprite("UI/MobileArt/" + name);

    private void RefreshLabels()
    {
        _shareLabel.Text = Localization.GetString("reel_share_" + _label);
        MobileSceneLayout.Refresh(this);
    }

    private void ShowControls(bool shown)
    {
        _controls.Interactable = _controls.TakesHits = shown;
        if (!shown) _controls.Opacity = 0;
    }

    private void SetInteractable(bool interactable)
    {
        foreach (var button in (Button[])[_again, _save, _share])
        {
            button.Interactable = interactable;
            foreach (var image in button.Node.GetAllInChildren<Image>()) image.Color = interactable ? Color.White : Dimmed;
        }
    }

    private void AnimateScreen()
    {
        _progressFill.Rect.Fill();
        _progressFill.Rect.AnchorMax = new Vector2(_director?.Progress ?? 0, 1);
        _progressFill.Rect.OffsetMax = Vector2.Zero;
        if (_controlsAge >= 0)
        {
            _controlsAge += Clocks.Unscaled.Step;
            _controls.Opacity = Math.Clamp(_controlsAge / 0.3f, 0, 1);
            Pop(_share, 0.05f);
            Pop(_again, 0.14f);
            Pop(_save, 0.18f);
        }
        foreach (var (coin, icon) in _coins) icon.AnchoredPosition = new Vector2(0, coin.State == ControlState.Pressed ? 0 : IconRise);
        for (var i = 0; i < _sparkles.Length; i++)
        {
            var frame = (int)((i * SparklePause / 2 + Clocks.Unscaled.Seconds) % SparklePause / SparkleBeat);
            _sparkles[i].Enabled = frame < SparkleFrames.Length && _share.Interactable && _controlsAge >= 0.4f;
            if (_sparkles[i].Enabled) _sparkles[i].Sprite = SparkleArt[SparkleFrames[frame]];
        }
    }

    /// <summary>Grows a little too far and settles.</summary>
    private void Pop(Button button, float delay)
    {
        var share = Math.Clamp((_controlsAge - delay) / 0.4f, 0, 1) - 1;
        button.Node.LocalScale = new Vector2(0.82f + 0.18f * (1 + 2.9f * share * share * share + 1.9f * share * share));
    }
}
