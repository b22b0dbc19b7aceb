using System.Globalization;
using Chess.Core;

namespace Quorvel;

/// <summary>Lets any chess program play against the engine by the UCI protocol, one line at a time.</summary>
public sealed class EngineUCI(TextWriter output, OpeningBook? book = null, TextWriter? log = null) : IDisposable
{
    private static readonly string[] PositionLabels = ["position", "fen", "moves"];
    private static readonly string[] GoLabels =
        ["go", "movetime", "wtime", "btime", "winc", "binc", "movestogo", "nodes", "depth", "mate", "infinite", "ponder", "searchmoves"];

    private readonly Bot _player = new(1, book);

    /// <summary>Handles one line; false once the engine was told to quit.</summary>
    public bool ReceiveCommand(string message)
    {
        Log($"Command received: {message}");
        message = message.Trim();
        switch (message.Split(' ')[0].ToLowerInvariant())
        {
            case "uci":
                Respond("id name Quorvel");
                Respond("uciok");
                break;
            case "isready":
                Respond("readyok");
                break;
            case "ucinewgame":
                _player.NotifyNewGame();
                break;
            case "position":
                SetPosition(message);
                break;
            case "go":
                _ = Think(message);
                break;
            case "stop":
                _player.StopThinking();
                break;
            case "d":
                Respond(_player.GetBoardDiagram());
                break;
            case "quit":
                return false;
            case var command:
                Log($"Unrecognized command: {command}");
                break;
        }
        return true;
    }

    public void Dispose() => _player.Dispose();

    private void SetPosition(string message)
    {
        string fen;
        if (message.Contains("startpos", StringComparison.OrdinalIgnoreCase)) fen = FenUtility.StartPositionFEN;
        else if (LabelledValue(message, "fen", PositionLabels) is { Length: > 0 } value) fen = value;
        else
        {
            Respond("Invalid position command (expected 'startpos' or 'fen')");
            return;
        }

        try
        {
            _player.SetPosition(fen);
            foreach (var move in LabelledValue(message, "moves", PositionLabels).Split(' ', StringSplitOptions.RemoveEmptyEntries)) _player.MakeMove(move);
        }
        catch (Exception error) when (error is FormatException or InvalidOperationException)
        {
            Respond($"info string {error.Message}");
        }
    }

    private async Task Think(string message)
    {
        var limit = Number("movetime") is { } time ? SearchLimit.Milliseconds(time)
            : Number("nodes") is { } nodes ? SearchLimit.Positions(nodes)
            : Number("depth") is { } plies ? SearchLimit.Plies(plies)
            : Number("wtime") is null && Number("btime") is null ? SearchLimit.None()
            : SearchLimit.Milliseconds(_player.ChooseThinkTime(Number("wtime") ?? 0, Number("btime") ?? 0, Number("winc") ?? 0, Number("binc") ?? 0));
        var move = await _player.StartThinking(limit).ConfigureAwait(false);
        Log($"OnMoveChosen: book move = {_player.LatestMoveIsBookMove}");
        if (!_player.LatestMoveIsBookMove)
        {
            var (depth, score, positions, mate) = _player.LatestFindings;
            Respond(Searcher.IsMateScore(score) ? $"info string {mate}" : $"info depth {depth} score cp {score} nodes {positions}");
        }
        Respond($"bestmove {(move.Length > 0 ? move : "0000")}");

        int? Number(string label) =>
            int.TryParse(LabelledValue(message, label, GoLabels).Split(' ')[0], NumberStyles.None, CultureInfo.InvariantCulture, out var value) ? value : null;
    }

    /// <summary>The text between a label and the next one.</summary>
    private static string LabelledValue(string text, string label, string[] allLabels)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        return string.Join(' ', words.SkipWhile(word => word != label).Skip(1).TakeWhile(word => !allLabels.Contains(word)));
    }

    private void Respond(string line)
    {
        lock (output)
        {
            output.WriteLine(line);
            output.Flush();
        }
        Log($"Response sent: {line}");
    }

    private void Log(string line)
    {
        if (log == null) return;
        lock (log)
        {
            log.WriteLine(line);
            log.Flush();
        }
    }
}
