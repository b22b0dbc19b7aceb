/*
 * Sets up pieces for looking at, one scene for each theme. The first scenes share Board and Place,
 * which draw pieces on a bare board without a game; some only stand there, while others start
 * animations side by side and do not wait for them. Held builds the real game scene and clicks in
 * it. The last three get a running game from EffectScenes.OnTable and look up their pieces by
 * cell. On the bare board, cell (0, 0) has its centre at (-3.5, -3.5), and the targets of moves
 * are given in those coordinates.
 */
using System.Numerics;
using Engine;
using Game;
using Game.Fx;

namespace Workbench;

/// <summary>Pieces on a bare board, to look at how they move, change and die.</summary>
internal static class PieceScenes
{
    /// <summary>
    /// Seven kinds for eight columns: scenes that fill the whole width take x % 7, so the last
    /// column shows the rook again. Arrivals also counts on the pony being at index 5.
    /// </summary>
    private static readonly FigureType[] Court = [FigureType.Rook, FigureType.Knight, FigureType.Bishop, FigureType.Queen, FigureType.King, FigureType.Pony, FigureType.Pawn];

    private static Node Board()
    {
        new Node("Camera").Add(new Camera { Background = Color.Hex("201624") });
        new Node("Cells").Add(new SpriteDrawing { Sprite = Resources.Sprite("Board/Cells"), SortingLayer = SortingLayer.Background });
        return new Node("Figures");
    }

    /// <summary>
    /// Puts a piece on a cell, with x and y from 0 to 7, and draws it at once. The cell is used
    /// twice, as the view's position and as the figure's, and the two must agree: cell (2, 3) lies
    /// at (-1.5, -0.5).
    /// </summary>
    private static FigureRenderer Place(Node board, FigureType type, PlayerSide side, int x, int y, params FigureQualifier[] qualifiers)
    {
        var view = FigureRenderer.Create(board, new Vector2(x - 3.5f, y - 3.5f));
        // The qualifiers are copied into a collection of the figure's own, so a scene that adds
        // one later changes this piece alone.
        view.Render(new Figure(type, side, new BoardPosition(x, y)) { qualifiers = [.. qualifiers] });
        return view;
    }

    /// <summary>One row of signs for each side; pieces of the same column wear the same.</summary>
    [TestScene("signs")]
    private static void Signs()
    {
        var board = Board();
        // This list and the next are indexed by column, so each needs eight entries.
        FigureQualifier[] signs =
        [
            FigureQualifier.Armored, FigureQualifier.Frozen, FigureQualifier.Ghost, FigureQualifier.Poisonous,
            FigureQualifier.Sage, FigureQualifier.Berserker, FigureQualifier.Yassify, FigureQualifier.Bodyguard,
        ];
        FigureQualifier[] others =
        [
            FigureQualifier.Royal, FigureQualifier.Amulet, FigureQualifier.ShapeShifter, FigureQualifier.Politician,
            FigureQualifier.RoadRoller, FigureQualifier.EnPassant, FigureQualifier.Overtaking, FigureQualifier.Camouflage,
        ];
        for (var x = 0; x < 8; x++)
        {
            Place(board, Court[x % 7], PlayerSide.White, x, 0, signs[x]);
            Place(board, FigureType.Pawn, PlayerSide.White, x, 1, signs[x]);
            // Shifted by three so that a sign is seen on another kind than in the bottom row: in
            // column 0 the white rook and the black queen wear the same.
            Place(board, Court[(x + 3) % 7], PlayerSide.Black, x, 2, signs[x]);
            Place(board, FigureType.Pawn, PlayerSide.White, x, 4, others[x]);
            Place(board, FigureType.Pawn, PlayerSide.Black, x, 5, others[x]);
            Place(board, Court[x % 7], PlayerSide.Corrupted, x, 6);
        }
        Place(board, FigureType.Hole, PlayerSide.None, 0, 7);
        Place(board, FigureType.Present, PlayerSide.None, 1, 7);
        Place(board, FigureType.Wall, PlayerSide.None, 2, 7);
        // Only a king wears two bodies at once.
        Place(board, FigureType.King, PlayerSide.White, 4, 7, FigureQualifier.Yassify);
        Place(board, FigureType.King, PlayerSide.White, 5, 7, FigureQualifier.Armored, FigureQualifier.Yassify);
        Place(board, FigureType.King, PlayerSide.White, 6, 7, FigureQualifier.Ghost, FigureQualifier.Yassify);
        Place(board, FigureType.King, PlayerSide.White, 7, 7, FigureQualifier.Armored);
    }

    /// <summary>Steel, between everything that it must not be taken for.</summary>
    [TestScene("armor")]
    private static void Armor()
    {
        var board = Board();
        // The index is the row, so steel in rows 0 and 2 has the ghosts between them.
        FigureQualifier[] worn = [FigureQualifier.Armored, FigureQualifier.Ghost, FigureQualifier.Armored, FigureQualifier.Frozen, FigureQualifier.Camouflage, FigureQualifier.Waldo];
        for (var x = 0; x < 8; x++)
        {
            // The two lowest rows are all white. From row 2 on the sides alternate like a
            // chequerboard: in row 2 column 0 is white and column 1 black.
            for (var row = 0; row < worn.Length; row++) Place(board, Court[x % 7], row < 2 || (row + x) % 2 == 0 ? PlayerSide.White : PlayerSide.Black, x, row, worn[row]);
            // The two top rows swap their signs from column to column, so an armoured pawn has
            // ghosts beside it and a ghost above it.
            Place(board, FigureType.Pawn, PlayerSide.Black, x, 6, x % 2 == 0 ? FigureQualifier.Armored : FigureQualifier.Ghost);
            Place(board, FigureType.Pawn, PlayerSide.White, x, 7, x % 2 == 0 ? FigureQualifier.Ghost : FigureQualifier.Armored);
        }
    }

    /// <summary>Whatever is worn on the head sits on the driver's.</summary>
    [TestScene("road-rollers")]
    private static void RoadRollers()
    {
        var board = Board();
        FigureQualifier[] worn =
        [
            FigureQualifier.Royal, FigureQualifier.Waldo, FigureQualifier.Berserker, FigureQualifier.Bodyguard,
            FigureQualifier.Frozen, FigureQualifier.Sage, FigureQualifier.Poisonous, FigureQualifier.Amulet,
        ];
        for (var i = 0; i < worn.Length; i++)
        {
            // Four signs go side by side on the even columns, and the other four one row higher.
            // Each side takes two rows: i = 5 with row = 1 lands on column 2, row 3. The sides are
            // taken by their numbers 0 to 2.
            for (var row = 0; row < 3; row++) Place(board, FigureType.Pawn, (PlayerSide)row, i % 4 * 2, 2 * row + i / 4, FigureQualifier.RoadRoller, worn[i]);
        }
    }

    /// <summary>What is worn on the head, on every kind of piece.</summary>
    [TestScene("heads")]
    private static void Heads()
    {
        var board = Board();
        FigureQualifier[] worn = [FigureQualifier.Royal, FigureQualifier.Waldo, FigureQualifier.Berserker, FigureQualifier.Bodyguard];
        for (var x = 0; x < Court.Length; x++)
        {
            // Only even rows are used, which leaves a free row above each piece. The side changes
            // with the column and not with the sign.
            for (var row = 0; row < worn.Length; row++) Place(board, Court[x], (PlayerSide)(x % 3), x, 2 * row, worn[row]);
        }
        // Court ends at column 6, so the last column is free for pawns that wear a second sign.
        for (var row = 0; row < worn.Length; row++) Place(board, FigureType.Pawn, PlayerSide.White, 7, 2 * row, FigureQualifier.EnPassant, worn[row]);
    }

    /// <summary>Pieces that are not what they seem, or have something signed.</summary>
    [TestScene("disguises")]
    private static void Disguises()
    {
        var board = Board();
        for (var x = 0; x < 7; x++)
        {
            Place(board, Court[x], PlayerSide.White, x, 0, FigureQualifier.Waldo);
            Place(board, Court[x], PlayerSide.White, x, 1, FigureQualifier.TaxCollector);
            Place(board, Court[x], PlayerSide.White, x, 3, FigureQualifier.Camouflage);
            var masked = Place(board, FigureType.Pawn, PlayerSide.Black, x, 4);
            // Place can only hand over qualifiers, so a figure with a mask is rendered into the
            // same view a second time. It takes the place of the pawn, and its kind comes from
            // Court. The insured piece below is made in the same way.
            masked.Render(new Figure(Court[x], PlayerSide.Black, new BoardPosition(x, 4)) { wearsMimicMask = true });
            var insured = Place(board, FigureType.Pawn, PlayerSide.White, x, 6);
            insured.Render(new Figure(Court[x], PlayerSide.White, new BoardPosition(x, 6)) { insurancePolicies = 1 });
        }
    }

    [TestScene("hop", Lasts = 6)]
    private static void Hop()
    {
        var board = Board();
        // Each piece stands for a tenth of a second and then moves. The calls are not awaited, so
        // all of them set off together.
        async Task Go(FigureRenderer piece, Vector2 target)
        {
            await Wait.Seconds(0.1);
            await piece.PlayMoveAnimation(target, easeOut: true);
        }
        // The target is a point, not a cell: (0.5, 0.5) is the centre of cell (4, 4), a proper
        // knight's move from (2, 3).
        Go(Place(board, FigureType.Knight, PlayerSide.White, 2, 3), new Vector2(0.5f, 0.5f)).Forget();
        Go(Place(board, FigureType.Rook, PlayerSide.Black, 2, 5), new Vector2(2.5f, 1.5f)).Forget();
        // Moves onto cell (2, 3) just as the knight leaves it.
        Go(Place(board, FigureType.Pawn, PlayerSide.White, 2, 2), new Vector2(-1.5f, -0.5f)).Forget();
        Go(Place(board, FigureType.Pawn, PlayerSide.White, 5, 3, FigureQualifier.RoadRoller), new Vector2(1.5f, 2.5f)).Forget();
        Go(Place(board, FigureType.Bishop, PlayerSide.Black, 6, 0, FigureQualifier.Ghost), new Vector2(-0.5f, -3.5f)).Forget();
        var shifter = Place(board, FigureType.Pawn, PlayerSide.White, 0, 0, FigureQualifier.ShapeShifter);
        // Taken while the piece still looks like a pawn, because the animation needs the old
        // picture after the kind has changed.
        var before = shifter.figureSprite.Sprite!;
        shifter.figure.type = FigureType.Queen;
        shifter.PlayShapeShiftAnimation(before).Forget();
    }

    [TestScene("capture", Lasts = 6)]
    private static void Capture()
    {
        var board = Board();
        async Task Take(FigureRenderer attacker, FigureRenderer victim)
        {
            await Wait.Seconds(0.1);
            // Done ahead of either kind of attack, so the victim has changed its layer before the
            // attacker sets out.
            victim.MoveToDestroyedLayer();
            if (attacker.IsRoadRoller)
            {
                // A road roller has a single animation for the whole attack and skips the
                // approach. The victim's death is passed in as a callback, which leaves its moment
                // to the animation.
                await attacker.PlayRoadRollerAttackAnimation(victim.Node, attacker.Node.Position2, () => victim.PlayRoadRollerDeath(1), null);
                return;
            }
            // Approach and flinching run at the same time, and the blow waits until both are over.
            await Task.WhenAll(attacker.PlayApproachAnimation(victim.Node), victim.PlayPreDestructionAnimation());
            await attacker.PlayAttackAnimation(victim.Node, () => victim.PlayMeleeDeath(-Vector2.UnitY, 1));
        }
        Take(Place(board, FigureType.Queen, PlayerSide.White, 2, 2), Place(board, FigureType.Rook, PlayerSide.Black, 3, 4)).Forget();
        Take(Place(board, FigureType.Knight, PlayerSide.White, 1, 2, FigureQualifier.Berserker), Place(board, FigureType.Bishop, PlayerSide.Black, 1, 4)).Forget();
        Take(Place(board, FigureType.Pawn, PlayerSide.White, 5, 2, FigureQualifier.RoadRoller), Place(board, FigureType.Knight, PlayerSide.Black, 5, 4)).Forget();
    }

    [TestScene("deaths", Lasts = 6)]
    private static void Deaths()
    {
        var board = Board();
        // The index is the column. Some deaths are tasks and some are plain calls; forgetting the
        // tasks lets them all fit one type of action.
        Action<FigureRenderer>[] deaths =
        [
            piece => piece.PlaySniperDeath(Vector2.UnitX, 1),
            piece => piece.PlayIcbmDeath(piece.Node.Position2 - new Vector2(1, 0), 1),
            piece => piece.PlayShatterFx().Forget(),
            piece => piece.PlayPoisonDeath(),
            piece => piece.PlayKatanaSliceAnimation().Forget(),
            piece => piece.PlayRoyalRuin(Vector2.Zero, 0.1f),
            piece => piece.PlayLinkDeath(Vector2.UnitX, 0.1f),
            piece => piece.PlayMeleeDeath(-Vector2.UnitY, 1).Forget(),
        ];
        for (var x = 0; x < 8; x++)
        {
            // Must be read here and not inside Die. All passes of the loop share one x, which
            // would already be 8 after the wait, beyond the end of the array.
            var death = deaths[x];
            async Task Die(FigureRenderer piece)
            {
                await Wait.Seconds(0.1);
                death(piece);
            }
            // Each death is shown twice in its column, on a black piece of the court and on a
            // white pawn.
            Die(Place(board, Court[x % 7], PlayerSide.Black, x, 4)).Forget();
            Die(Place(board, FigureType.Pawn, PlayerSide.White, x, 3)).Forget();
        }
    }

    [TestScene("arrivals", Lasts = 6)]
    private static void Arrivals()
    {
        var board = Board();
        // Indexed by column like the list after it, so both need eight entries. These are given to
        // a white pawn and a black piece, the others to a pawn only.
        FigureQualifier[] given =
        [
            FigureQualifier.Armored, FigureQualifier.Ghost, FigureQualifier.Sage, FigureQualifier.Poisonous,
            FigureQualifier.Berserker, FigureQualifier.EnPassant, FigureQualifier.Frozen, FigureQualifier.Yassify,
        ];
        FigureQualifier[] more =
        [
            FigureQualifier.Politician, FigureQualifier.Waldo, FigureQualifier.Amulet, FigureQualifier.TaxCollector,
            FigureQualifier.Bodyguard, FigureQualifier.ShapeShifter, FigureQualifier.Camouflage, FigureQualifier.RoadRoller,
        ];
        for (var x = 0; x < 8; x++)
        {
            async Task Give(FigureRenderer piece, FigureQualifier qualifier)
            {
                await Wait.Seconds(0.1);
                // The order matters: the old picture is kept first, then the figure gets its
                // qualifier, and the arrival is started before Render draws the new look.
                var before = piece.figureSprite.Sprite;
                piece.figure.qualifiers.Add(qualifier);
                piece.PlayQualifierArrival(qualifier, before).Forget();
                piece.Render(piece.figure);
            }
            Give(Place(board, FigureType.Pawn, PlayerSide.White, x, 2), given[x]).Forget();
            Give(Place(board, FigureType.Pawn, PlayerSide.White, x, 6), more[x]).Forget();
            // Column 5 gives EnPassant, which these scenes put on pawns alone, so a pawn stands
            // there in place of the pony.
            Give(Place(board, x == 5 ? FigureType.Pawn : Court[x % 7], PlayerSide.Black, x, 4), given[x]).Forget();
        }
    }

    [TestScene("sides", Lasts = 6)]
    private static void Sides()
    {
        var board = Board();
        var origin = Place(board, FigureType.Bishop, PlayerSide.Corrupted, 2, 3);
        var sad = Place(board, FigureType.Knight, PlayerSide.Black, 5, 3, FigureQualifier.Overtaking);
        async Task Turn(FigureRenderer piece, PlayerSide side, FigureRenderer? from)
        {
            await Wait.Seconds(0.1);
            // Those turned by this knight also take on its Overtaking, and they have it before the
            // transition begins. The comparison is by reference, so only this very piece counts.
            if (from == sad) piece.figure.qualifiers.Add(FigureQualifier.Overtaking);
            await piece.PlayTransitionAnimation(side, from);
        }
        Turn(Place(board, FigureType.Pawn, PlayerSide.White, 1, 4), PlayerSide.Corrupted, origin).Forget();
        Turn(Place(board, FigureType.Rook, PlayerSide.White, 3, 3), PlayerSide.Corrupted, origin).Forget();
        Turn(Place(board, FigureType.Pawn, PlayerSide.White, 5, 2), PlayerSide.Black, sad).Forget();
        // No piece is behind this change, so the transition gets null for its source.
        Turn(Place(board, FigureType.Rook, PlayerSide.Corrupted, 6, 4), PlayerSide.White, null).Forget();
    }

    /// <summary>A battle in which the player picks a knight up and looks where it may go.</summary>
    [TestScene("held", Lasts = 6)]
    private static void Held()
    {
        // Installed before the scene is built, so that the setup is in place when the game starts.
        BattleSetup.Default.Install();
        GameScene.Build();
        async Task PickUp()
        {
            // The instance may still be null at first, which the pattern allows for. The click has
            // to wait until the game runs and input is unlocked.
            await Wait.Until(() => GameController.instance is { } game && game.IsRunningGame() && !Interactions.uxLocked);
            await Wait.Seconds(0.2);
            // The centre of cell (1, 0), where White's knight stands at the start.
            Input.InjectClick(Camera.Main!.WorldToScreen(new Vector2(-2.5f, -3.5f)));
        }
        PickUp().Forget();
    }

    /// <summary>Mine, storm, a wall that is built and a hole that lets somebody out.</summary>
    [TestScene("hazards", Lasts = 8)]
    private static void Hazards() => EffectScenes.OnTable(game =>
    {
        // Only for cells that hold a piece; an empty one has no figure to look up. The same helper
        // serves the two scenes below.
        FigureRenderer At(int x, int y) => game.GetFigureRenderer(game.GetFigure(new BoardPosition(x, y))!)!;
        // Kept in variables because their renderers are looked up by figure further down, which is
        // possible only once the game has been given them.
        var (wall, hole, born) = (Figure.Wall(new BoardPosition(5, 3)), Figure.Hole(new BoardPosition(1, 3)), new Figure(FigureType.Knight, PlayerSide.Black, new BoardPosition(2, 4)));
        game.AddFigure(wall, animate: false);
        game.AddFigure(hole, animate: false);
        game.AddFigure(born, animate: false);
        game.AddFigure(new Figure(FigureType.Pawn, PlayerSide.Black, new BoardPosition(4, 3)), animate: true);
        game.GetFigureRenderer(wall)!.PlayWallConstruction(game).Forget();
        // The knight already stands on its final cell (2, 4), and the hole it comes out of, at (1,
        // 3), is passed as the source.
        game.GetFigureRenderer(born)!.PlayHoleSpawnAnimation(game.GetFigureRenderer(hole)!, 1).Forget();
        At(3, 1).PlayHazardDeath(HazardPieceKind.Mine, Vector2.UnitY);
        At(7, 1).PlayHazardDeath(HazardPieceKind.Storm, Vector2.UnitX);
        At(0, 0).PlayManaEarnedAnimation(7).Forget();
        game.GetFigure(new BoardPosition(5, 1))!.qualifiers.Add(FigureQualifier.Politician);
        // The piece is its own target, so it plays the attack on the spot. The qualifier is added
        // first, so that the attack finds it.
        At(5, 1).PlayAttackAnimation(At(5, 1).Node, null).Forget();
        // In columns 3 and 4 the piece is looked up on row 5 and elsewhere on row 6: x = 2 gives
        // (2, 6) and x = 3 gives (3, 5).
        for (var x = 0; x < 8; x++) At(x, 6 - (x is 3 or 4 ? 1 : 0)).StartSelectableAnimation();
        return Task.CompletedTask;
    });

    /// <summary>Whatever travels from one piece to another, or along with one.</summary>
    [TestScene("between", Lasts = 8)]
    private static void Between() => EffectScenes.OnTable(game =>
    {
        FigureRenderer At(int x, int y) => game.GetFigureRenderer(game.GetFigure(new BoardPosition(x, y))!)!;
        Vector2 Cell(int x, int y) => game.GetBoardRenderer().GetCellCenter(new BoardPosition(x, y));
        // One amulet at (1, 1) sends its effect to both neighbours, at (0, 1) and (2, 1).
        foreach (var x in new[] { 0, 2 }) AmuletCleanseVfx.Create(game.Node, At(1, 1).figureSprite, At(x, 1).figureSprite, 1);
        At(6, 1).PlayTaxCollection([Cell(5, 3), Cell(6, 3), Cell(7, 3)], 3);
        var rook = At(0, 0);
        // The move is handed over as a function and not as a running task, so the recall can
        // decide when it begins.
        rook.WithRecallMotion(() => rook.PlayMoveAnimation(Cell(4, 3), easeOut: true)).Forget();
        // The two dancers stand side by side and each is given the other's cell. Exactly one of
        // them is marked as the partner.
        At(3, 1).PlayDanceAnimation(Cell(4, 1), partner: false).Forget();
        At(4, 1).PlayDanceAnimation(Cell(3, 1), partner: true).Forget();
        At(7, 1).PlayAssemblyPull(Cell(6, 4), 0).Forget();
        return Task.CompletedTask;
    });

    /// <summary>What ways leave behind: a drift, two road rollers, and afflictions that dart from piece to piece.</summary>
    [TestScene("tracks", Lasts = 8)]
    private static void Tracks() => EffectScenes.OnTable(async game =>
    {
        FigureRenderer At(int x, int y) => game.GetFigureRenderer(game.GetFigure(new BoardPosition(x, y))!)!;
        Vector2 Cell(int x, int y) => game.GetBoardRenderer().GetCellCenter(new BoardPosition(x, y));
        // The qualifiers are written straight into the figures, so the state has to be rendered
        // afterwards, and before the moves, for the road rollers to be seen.
        foreach (var x in new[] { 5, 7 }) At(x, 1).figure.qualifiers.Add(FigureQualifier.RoadRoller);
        game.RenderState(false);
        // Here the animations are awaited, so the task given to OnTable ends only when the slowest
        // is done.
        await Task.WhenAll(
            At(1, 0).WithDriftMotion(Cell(1, 4), () => At(1, 0).PlayMoveAnimation(Cell(4, 4), easeOut: true)),
            At(5, 1).PlayMoveAnimation(Cell(5, 4), easeOut: true),
            At(7, 1).PlayMoveAnimation(Cell(5, 3), easeOut: true),
            At(2, 1).PlayTransitionAnimation(PlayerSide.Corrupted, At(0, 1)),
            At(3, 1).PlayTransitionAnimation(PlayerSide.Black, At(4, 1)));
    });
}
