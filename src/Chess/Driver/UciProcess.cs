using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Threading.Channels;

namespace Quorvel;

/// <summary>
/// Drives a chess engine that runs as a process of its own. Everything it says is read as it comes, and every question has a time limit,
/// so a silent or talkative engine holds up nobody.
/// </summary>
public sealed class UciProcess : IAsyncDisposable
{
    private const int LongestAnswer = 10_000;

    private readonly Process _process;
    private readonly Action<string>? _log;
    private readonly Channel<string> _lines = Channel.CreateUnbounded<string>();
    private readonly ConcurrentQueue<string> _errors = new();

    private UciProcess(Process process, Action<string>? log)
    {
        (_process, _log) = (process, log);
        process.OutputDataReceived += (sender, line) =>
        {
            if (line.Data == null) _lines.Writer.TryComplete();
            else _lines.Writer.TryWrite(line.Data);
        };
        process.ErrorDataReceived += (sender, line) =>
        {
            if (line.Data == null) return;
            _errors.Enqueue(line.Data);
            while (_errors.Count > 20) _errors.TryDequeue(out _);
        };
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();
    }

    /// <summary>How long any one question may take beyond its thinking time.</summary>
    public TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(10);

    /// <summary>What the engine complained about last.</summary>
    public string LastErrors => string.Join('\n', _errors);

    /// <param name="log">Hears what the engine is told, and answers.</param>
    public static async Task<UciProcess> Start(string program, string[]? arguments = null, Action<string>? log = null)
    {
        var start = new ProcessStartInfo(program, arguments ?? [])
        {
            UseShellExecute = false,
            CreateNoWindow = true,
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        var engine = new UciProcess(Process.Start(start) ?? throw new InvalidOperationException($"'{program}' did not start"), log);
        try
        {
            await engine.SendCommand("uci");
            await engine.ReadUntil("uciok");
            await engine.Ready();
            return engine;
        }
        catch
        {
            await engine.DisposeAsync();
            throw;
        }
    }

    public async Task SendCommand(string command)
    {
        _log?.Invoke($"Send: {command}");
        try
        {
            await _process.StandardInput.WriteLineAsync(command);
            await _process.StandardInput.FlushAsync();
        }
        catch (IOException error)
        {
            throw new IOException($"The engine no longer listens. {LastErrors}", error);
        }
    }

    public Task SetOption(string name, string value) => SendCommand($"setoption name {name} value {value}");

    public async Task Ready()
    {
        await SendCommand("isready");
        await ReadUntil("readyok");
    }

    /// <summary>The engine's move, null when it has none. <paramref name="go"/> is the rest of a "go" command: "depth 8", "movetime 50".</summary>
    public async Task<string?> GetBestMove(string position, string go)
    {
        var last = (await Ask(position, go))[^1];
        _log?.Invoke($"Stockfish Response: {last}");
        var answer = last.Split(' ');
        return answer.Length < 2 || answer[1] is "(none)" or "0000" or "NULL" ? null : answer[1];
    }

    /// <summary>In hundredths of a pawn for the side to move; a mate in n moves is 100,000 less n.</summary>
    public async Task<int> GetEvaluationScore(string fen, int depth)
    {
        var lines = await Ask($"fen {fen}", $"depth {depth}");
        lines.ForEach(line => _log?.Invoke(line));
        return lines.Select(ReadScore).LastOrDefault(score => score != null) ?? 0;
    }

    public static int? ReadScore(string line)
    {
        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var at = Array.IndexOf(words, "score");
        if (words.Length == 0 || words[0] != "info" || at < 0 || at + 2 >= words.Length) return null;
        if (!int.TryParse(words[at + 2], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)) return null;
        return words[at + 1] switch
        {
            "cp" => number,
            "mate" => number >= 1 ? 100_000 - number : -100_000 - number,
            _ => null,
        };
    }

    public async ValueTask DisposeAsync()
    {
        try
        {
            if (!_process.HasExited)
            {
                await SendCommand("quit");
                using var limit = new CancellationTokenSource(TimeSpan.FromSeconds(1));
                await _process.WaitForExitAsync(limit.Token);
            }
        }
        catch (Exception error) when (error is IOException or OperationCanceledException)
        {
            _process.Kill(entireProcessTree: true);
        }
        _process.Dispose();
    }

    private async Task<List<string>> Ask(string position, string go)
    {
        await SendCommand($"position {position}");
        await SendCommand($"go {go}");
        return await ReadUntil("bestmove");
    }

    private async Task<List<string>> ReadUntil(string word)
    {
        using var limit = new CancellationTokenSource(Patience);
        var lines = new List<string>();
        try
        {
            while (lines.Count < LongestAnswer)
            {
                var line = await _lines.Reader.ReadAsync(limit.Token);
                lines.Add(line);
                if (line.StartsWith(word, StringComparison.Ordinal)) return lines;
            }
        }
        catch (Exception error) when (error is OperationCanceledException or ChannelClosedException)
        {
            // Told below, with what the engine said last.
        }
        throw new TimeoutException($"The engine did not answer with '{word}'. {LastErrors}");
    }
}
