using Engine;
using Quorvel;

namespace Game;

/// <summary>
/// Runs a chess engine of its own beside a scene, for judging positions while developing. No battle needs it: without the program
/// it only says so in the log.
/// </summary>
public sealed class StockfishController : Component
{
    private const string VariantName = "velmora";

    private UciProcess? _process;

    /// <summary>The engine's program; it must speak UCI.</summary>
    public string Program { get; init; } = Resources.PathOf("fs");

    public bool IsReady => _process != null;

    protected override void OnStarted() => StartStockfish().Forget();

    protected override void OnDestroyed() => StopStockfish().Forget();

    /// <summary>In hundredths of a pawn for the side to move.</summary>
    public Task<int> GetEvaluationScore(string fen, int depth) => Running().GetEvaluationScore(fen, depth);

    /// <summary>The move as in UCI, null when there is none.</summary>
    public Task<string?> GetBestMove(string fen, int depth) => Running().GetBestMove($"fen {fen}", $"depth {depth}");

    public async Task SetVariantFromString(string variant)
    {
        var path = DataFolder.Combine("variant.ini");
        SafeFile.Write(path, variant);
        await Running().SetOption("VariantPath", path);
        await Running().SetOption("UCI_Variant", VariantName);
    }

    private UciProcess Running() => _process ?? throw new InvalidOperationException($"'{Program}' does not run");

    private async Task StartStockfish()
    {
        _process = await UciProcess.Start(Program, log: Log.Message);
        Logging.Info("Stockfish initialized.");
        if (IsGone) await StopStockfish();
    }

    private async Task StopStockfish()
    {
        if (_process is not { } process) return;
        _process = null;
        await process.DisposeAsync();
    }
}
