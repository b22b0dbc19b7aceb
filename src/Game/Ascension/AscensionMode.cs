using Engine;

namespace Game.Ascension;

/// <summary>A run of 24 battles for points, with a shop before each. Each step ends with a save; the first lost battle ends the run.</summary>
public sealed class AscensionMode(GameController game, ProfileState profile, IProfileStateProvider provider) : IGameLoop
{
    private const int Reward = 5;

    public IBoardSetupStrategy GetBoardSetupStrategy() => new AscensionBoardSetup(profile);

    public BattleRules CreateBattleRules() => new AscensionBattleRules();

    public async Task RunCancellable()
    {
        var run = profile.ascension!;
        while (run.phase != RunPhase.Finished)
        {
            if (run.enemies.Count == 0) run.enemies = Generator.Generate(run.seed, run.round, run.tier, profile.purchasedFigures);
            if (run.phase == RunPhase.Shop) await Shop(run);
            if (await game.RunGameCancellable(1, presentsEnabled: false) is not { } result) return;
            profile.storedMana = result.leftoverMana;
            await Book(run, result.status == GameResultStatus.Victory);
        }
        SceneChange.To(AscensionScene.Name);
    }

    private async Task Shop(RunState run)
    {
        var shop = new AscensionShop(profile);
        provider.SaveProfileState(profile);
        await game.ShowAscensionShop(shop);
        run.phase = RunPhase.Battle;
        provider.SaveProfileState(profile);
    }

    private async Task Book(RunState run, bool won)
    {
        var progress = AscensionSave.Progress();
        progress.Note(run.tier, won ? run.round : run.round - 1);
        run.battleSnapshot = null;
        var isOver = !won || run.round == Rules.RoundCount;
        var reward = won ? Math.Max(0, Rules.TurnLimit(run.tier) - game.GetGameState()!.ascensionBattle!.turn) / 2 + Reward : 0;
        profile.storedMana += reward;
        if (won && isOver) progress.Complete(run.tier);
        if (isOver) run.phase = RunPhase.Finished;
        else (run.shop, run.round, run.phase, run.enemies) = (null, run.round + 1, RunPhase.Shop, []);
        AscensionSave.Write(progress);
        provider.SaveProfileState(profile);
        if (isOver) await game.ShowAscensionResult(won, reward);
        else await BattleWonWord.Show(game, reward);
    }
}

/// <summary>The roster on its home squares, as it was recruited, against the round's army.</summary>
public sealed class AscensionBoardSetup(ProfileState profile) : IBoardSetupStrategy
{
    public BoardSetupConfig GetBoardSetup() => new()
    {
        useStorm = false,
        initialMana = profile.storedMana,
        figures = [.. profile.purchasedFigures.Select(figure => figure.CloneForNextRound(false)), .. profile.ascension!.enemies.Select(figure => figure.Clone())],
    };
}

/// <summary>Pictures that only these runs need.</summary>
public static class AscensionArt
{
    public static Sprite Load(string path) => Resources.Sprite("Ascension/" + path);

    private static readonly Dictionary<(string Folder, Flavour Flavour, FigureType Type, bool Idle), Sprite?> Worn = [];

    /// <summary>The piece with its perk; plain where that rank has no picture for it.</summary>
    /// <param name="idle">A Vengeful piece whose revenge is not ready.</param>
    public static Sprite FigureSprite(Flavour flavour, FigureType type, bool idle = false) =>
        Find("Figures", flavour, type, idle) ?? Assets.Figure(type, PlayerSide.White);

    /// <summary>What a piece with a look of its own wears over it.</summary>
    public static Sprite? Costume(Flavour flavour, FigureType type, bool idle) => Find("Overlays", flavour, type, idle);

    /// <summary>White where <see cref="FigureSprite"/> shows the perk, black where it shows the piece.</summary>
    public static Texture? FigureMask(Flavour flavour, FigureType type) => Find("Masks", flavour, type, idle: false)?.Texture;

    private static Sprite? Find(string folder, Flavour flavour, FigureType type, bool idle)
    {
        var key = (folder, flavour, type, idle);
        if (Worn.TryGetValue(key, out var sprite)) return sprite;
        var path = $"Ascension/{folder}/{flavour}-{type}{(idle ? "-idle" : "")}";
        return Worn[key] = Resources.Exists(path + ".png") ? Assets.OnCell(path) : null;
    }
}
