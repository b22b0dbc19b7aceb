/*
 * Puts single components to work, one per scene, without the screens they are meant for. Scenes
 * that need an empty table start with NewTable, and those that need movement hand EverySecond a
 * component and an action; the action works out what to show from a step number that counts up
 * from 0. Two private components listen to keys: one plays and lays down cards, the other changes
 * settings and shows them. SecondLaunch stands in for stored counts, so that the menu's hint sees
 * a second start.
 */
using System.Numerics;
using Engine;
using Game;
using Game.Cards;
using Game.Menu;
using Game.Settings;
using Game.Story;
using Game.Tutorial;
using Game.UI;

namespace Workbench;

/// <summary>Small parts of the game that no screen uses yet, each at work.</summary>
internal static class SmallPartsScenes
{
    private static readonly CardType[] Row = [CardType.Garden, CardType.Sniper, CardType.Waldo, CardType.Wall, CardType.Echo];

    /// <summary>Cards on a canvas. Left and right lift one; Enter plays it, and a second Enter lays it down again before anybody else hears of the key.</summary>
    [TestScene("card-row")]
    private static void CardRow()
    {
        NewTable();
        var row = Widgets.AddCanvas("Canvas", 0).Node.AddImage("Row", color: Color.Clear).Node.Add(new DynamicCardLayout { cardSpacing = 800 });
        foreach (var type in Row) row.AddCard(CardRenderer.Create(row.Node, Card.Of(type)));
        row.Node.Add(new CardRowKeys { Row = row });
        // Ten steps make a round: five one way, then five back.
        EverySecond(row, step => row.ChangeSelection(step % 10 < 5 ? 1 : -1));
    }

    /// <summary>
    /// Shows how handlers of one key stack up. Play is registered at 0; once a card is lifted, it
    /// registers a second handler at 10, which gets the next Enter first and returns true, so Play
    /// does not hear of it. That handler then removes itself, and the Enter after it reaches Play
    /// again.
    /// </summary>
    private sealed class CardRowKeys : Component
    {
        private readonly InputAction _confirm = new();
        private IDisposable? _playing;

        public required DynamicCardLayout Row { get; init; }

        protected override void OnCreated() => _confirm.Register(0, Play);

        protected override void OnUpdate()
        {
            if (Input.Take(Key.Enter)) _confirm.Dispatch();
        }

        private bool Play()
        {
            // With no card selected the key is not used up, so false is returned.
            if (Row.Selected is not { } card) return false;
            card.ShowAsActive();
            _playing = _confirm.Register(10, () =>
            {
                // The handler holds on to the card that was played, so the same one is laid down
                // even if the selection has moved on since, as it does each second here.
                card.ShowAsIdle();
                _playing?.Dispose();
                return true;
            });
            return true;
        }
    }

    /// <summary>Offers on a canvas and on the table; those on the table are bought one after the other and come back.</summary>
    [TestScene("shop-items")]
    private static void ShopItems()
    {
        NewTable();
        new Node("Tooltips").Add<TooltipManager>();
        ShopItem[] items =
        [
            Offer(Card.Of(CardType.Garden), 12),
            new("Knight", "Knight", new Figure(FigureType.Knight, PlayerSide.White, new BoardPosition(1, 0)), Resources.Sprite("Pieces/White/Knight"), 8, null, false),
            Offer(Card.Of(CardType.Sniper), 20),
        ];
        var canvas = Widgets.AddCanvas("Canvas", 0).Node;
        // Subtracting 1 centres the three offers: -220, 0 and 220. The third is shown as too dear
        // whatever its price, so both looks can be seen.
        for (var i = 0; i < items.Length; i++)
        {
            var view = new Node("Item", canvas).Add<ShopItemRenderer>();
            view.Node.Rect!.AnchoredPosition = new Vector2((i - 1) * 220, 190);
            view.Render(items[i], canAfford: i < 2);
        }
        // ToList matters: Select is lazy, and each further pass over it would make new nodes.
        var slots = items.Select((item, i) => new Node("Slot") { Position2 = new Vector2((i - 1) * 2.75f, -1.9f) }.Add<ShopItemRenderer3D>()).ToList();
        EverySecond(slots[0], step =>
        {
            // One slot changes per step, and whole rounds alternate between filling and clearing.
            // With three slots, steps 0 to 2 render, 3 to 5 clear and 6 to 8 render again; step 4,
            // for example, gives i = 1 and round 1, so the second slot is cleared.
            var i = step % slots.Count;
            if (step / slots.Count % 2 == 1) slots[i].Clear();
            else slots[i].Render(items[i], canAfford: true);
        });
    }

    private static ShopItem Offer(Card card, int price) => new(card.type.ToString(), card.name, card, CardTypes.CardSprite(card.type), price, null, false);

    /// <summary>A piece without a battle says something, again and again.</summary>
    [TestScene("speech-bubble")]
    private static void SpeechBubble()
    {
        NewTable();
        // There is no battle to give the piece a figure, so it is told to use its default, an
        // armoured queen.
        var piece = FigureRenderer.Create(new Node("Alone"), Vector2.Zero);
        (piece.useDefaultFigure, piece.defaultFigureType, piece.defaultFigureQualifiers) = (true, FigureType.Queen, [FigureQualifier.Armored]);
        var bubble = new Node("Bubble") { Position2 = new Vector2(0, 1.4f) }.Add<SpeechBubbleRenderer>();
        EverySecond(bubble, step =>
        {
            // Even steps speak and odd ones hide. The line number runs 1 to 4 and starts over:
            // steps 0, 2, 4 and 6 give 1, 2, 3 and 4, and step 8 gives 1 again.
            if (step % 2 == 0) bubble.Render(Localization.GetString($"queen_interjection_{step / 2 % 4 + 1}"));
            else bubble.Hide().Forget();
        });
    }

    /// <summary>Two who talk to each other, and a line that nobody speaks. The keys 1 to 5 change the language of the next line.</summary>
    [TestScene("character-dialogue")]
    private static void CharacterTalk()
    {
        NewTable();
        var canvas = Widgets.AddCanvas("Canvas", 0).Node;
        var portrait = canvas.AddRect("Portrait");
        portrait.Pin(Alignment.Center, new Vector2(0, 120), new Vector2(300, 300));
        var text = canvas.AddLabel("Text", "", 20);
        text.Rect.Pin(Alignment.Center, new Vector2(0, -120), new Vector2(600, 100));
        canvas.Add<FontTestHelper>();
        var dialogue = canvas.Add(new CharacterDialogue { avatarCenter = portrait.Node, text = text });
        string?[] speakers = [Characters.InternalName(Character.SilverQueen), Characters.InternalName(Character.General), null];
        Say(0);

        void Say(int line) => dialogue.RunLine(new SpokenLine(Localization.GetString($"queen_interjection_{line % 4 + 1}"), speakers[line % speakers.Length]), () => Pause(line).Forget());

        async Task Pause(int line)
        {
            await Wait.Seconds(1, dialogue.Lifetime);
            dialogue.DismissLine(() => Say(line + 1));
        }
    }

    /// <summary>Panels come to the foot of a stack, and the oldest leaves.</summary>
    [TestScene("tutorial-stack")]
    private static void TutorialStack()
    {
        NewTable();
        var stack = Widgets.AddCanvas("Canvas", 0).Node.AddRect("Stack");
        stack.Pin(Alignment.Bottom, new Vector2(0, 120), new Vector2(300, 60));
        var layout = stack.Node.Add<AnimatedVerticalLayout>();
        var shown = new Queue<Rect>();
        EverySecond(layout, step =>
        {
            // Panels go beside the stack, under the canvas, and not into it; the layout learns of
            // each through AddElementAnimated.
            var panel = layout.Node.Parent!.AddPanel($"Panel {step + 1}");
            panel.Rect.Pin(Alignment.Bottom, default, new Vector2(240, 60));
            panel.Node.AddLabel("Text", "", 20).Text = $"{step + 1}";
            layout.AddElementAnimated(panel.Rect);
            shown.Enqueue(panel.Rect);
            // The queue keeps the order of arrival. The fifth panel makes the count 5, so the
            // first one leaves and four remain.
            if (shown.Count > 4) layout.RemoveElementAnimated(shown.Dequeue());
        });
    }

    /// <summary>The menu at the second start, with the hint at a version for phones, which stays off until there is one.</summary>
    [TestScene("mobile-hint")]
    private static void MobileHint()
    {
        MainMenuScene.Build();
        var hint = new MobileVersionHint(new SecondLaunch());
        MobileVersionHintView.Attach(Scenes.Find<MainMenu>()!.Node, hint);
    }

    /// <summary>
    /// Keeps the counts in memory only, so the scene is the same at each run. The launches begin at
    /// FirstLaunch, as if the game had been started once before; a key that was never set reads as
    /// 0.
    /// </summary>
    private sealed class SecondLaunch : IMobileVersionHintStore
    {
        private readonly Dictionary<string, int> _counts = new() { [MobileVersionHint.Launches] = MobileVersionHint.FirstLaunch };

        public int Get(string key) => _counts.GetValueOrDefault(key);

        public void Set(string key, int value) => _counts[key] = value;
    }

    /// <summary>What single settings say, and keys that change them.</summary>
    [TestScene("setting-keys")]
    private static void SettingKeys()
    {
        NewTable();
        Widgets.AddCanvas("Canvas", 0).Node.AddLabel("Values", "", 20).Node.Add<SettingValues>();
    }

    /// <summary>
    /// Sits on the label's own node, since Show writes to the Label it finds there. Keys only
    /// change settings; the text follows through OnSettingChanged, so changes from elsewhere show
    /// as well.
    /// </summary>
    private sealed class SettingValues : Component
    {
        protected override void OnCreated()
        {
            SettingsManager.OnSettingChanged += Follow;
            Show();
        }

        /// <summary>
        /// The event belongs to the static manager and would otherwise keep this component alive
        /// and call it after its label is gone.
        /// </summary>
        protected override void OnDestroyed() => SettingsManager.OnSettingChanged -= Follow;

        /// <summary>
        /// Name and value are not needed, because Show reads all the settings anew.
        /// </summary>
        private void Follow(string name, object value) => Show();

        private void Show() => Get<Label>()!.Text = $"""
            1, 2, 3  quality: {(SettingsHelper.IsLowQuality ? "low" : SettingsHelper.IsMediumQuality ? "medium" : SettingsHelper.IsHighQuality ? "high" : "?")}
            S  screen shake: {SettingsHelper.ScreenShake}
            C  colours for the colour-blind: {SettingsHelper.ColorblindMode}
            M  all: {SettingsHelper.MasterVolume:0.0}   U  music: {SettingsHelper.MusicVolume:0.0}   V  voices: {SettingsHelper.VoiceVolume:0.0}   F  effects: {SettingsHelper.SfxVolume:0.0}
            language {SettingsHelper.Language}, speed {SettingsHelper.AnimationSpeed}, size {SettingsHelper.UIScale}, hints {SettingsHelper.ShowTutorialHints}, ends turns {SettingsHelper.AutoEndTurn}
            """;

        protected override void OnUpdate()
        {
            for (var level = 0; level < 3; level++)
            {
                // Counts on the digit keys following one another in the enum: keys 1, 2 and 3 give
                // levels 0, 1 and 2.
                if (Input.Take(Key.Digit1 + level)) SettingsHelper.SetQualityLevel(level);
            }
            if (Input.Take(Key.S)) SettingsHelper.ToggleScreenShake();
            if (Input.Take(Key.C)) SettingsHelper.ToggleColorblindMode();
            if (Input.Take(Key.M)) SettingsHelper.SetMasterVolume(Next(SettingsHelper.MasterVolume));
            if (Input.Take(Key.U)) SettingsHelper.SetMusicVolume(Next(SettingsHelper.MusicVolume));
            if (Input.Take(Key.V)) SettingsHelper.SetVoiceVolume(Next(SettingsHelper.VoiceVolume));
            if (Input.Take(Key.F)) SettingsHelper.SetSfxVolume(Next(SettingsHelper.SfxVolume));
        }

        /// <summary>
        /// Goes up by 0.2 and from the top back to 0: 0, 0.2, 0.4, 0.6, 0.8, 1, 0. The test is
        /// against 0.9 and not 1, because sums of 0.2 in floats need not hit 1 exactly.
        /// </summary>
        private static float Next(float volume) => volume > 0.9f ? 0 : volume + 0.2f;
    }

    /// <summary>The guard's second line, which no round of the campaign has.</summary>
    [TestScene("knight-board")]
    private static void KnightBoard()
    {
        var board = Playground.Board("The knight's board");
        // The figures come straight from the game's own setup, so a change there shows here too.
        foreach (var figure in GameProgressionBoardSetupStrategy.KnightBlackBoard()) Playground.Piece(board, figure);
    }

    private static void NewTable() => new Node("Main Camera").Add(new Camera { Background = Color.Hex("3A3140") });

    /// <summary>
    /// Waits before it acts, so step 0 comes after one second. The loop has no exit of its own and
    /// is bound to the owner's Lifetime through the wait; an exception in act ends it as well.
    /// </summary>
    private static void EverySecond(Component owner, Action<int> act)
    {
        Run().Forget();

        async Task Run()
        {
            for (var step = 0; ; step++)
            {
                await Wait.Seconds(1, owner.Lifetime);
                act(step);
            }
        }
    }
}
