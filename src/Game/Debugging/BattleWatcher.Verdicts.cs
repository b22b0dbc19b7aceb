using Engine;

namespace Game;

/// <summary>Each verdict says why, and that is true of the board at that moment.</summary>
public sealed partial class BattleWatcher
{
    private const string Lost = "[Lifecycle] White Lost: ";

    private void Read(string text, string stack, LogLevel level)
    {
        if (level == LogLevel.Error) Report($"An error: {text}\n{stack}");
        if (GameController.instance is not { } game || game.GetGameState() is not { } state) return;
        ReadPayment(state, text);
        ReadTurn(game, state, text);
        ReadTurns(game, state, text);
        ReadDance(state, text);
        CountAnswers(state, text);
        switch (text)
        {
            case "[Lifecycle] White victory":
                if (VictoryIsFalse(game, state) is { } reason) Report($"A false victory: {reason}");
                break;
            default:
                if (text.StartsWith(Lost, StringComparison.Ordinal) && DefeatIsFalse(state, text[Lost.Length..])) Report($"A false defeat: {text[Lost.Length..]}");
                break;
        }
    }

    private string? VictoryIsFalse(GameController game, GameState state)
    {
        if (game.IsAscension) return state.ascensionBattle!.score < state.ascensionBattle.target ? "the score is not reached" : null;
        if (state.GetKing(PlayerSide.White) is { } king && state.exitSquares.Contains(king.position)) return null;
        var enemies = state.figures.FindAll(figure => figure is { side: PlayerSide.Black or PlayerSide.Corrupted, eaten: false });
        if (enemies.Count == 0 && game.IsDescent) return null;
        if (state.megapieceHealth >= 1) return "the war machine stands";
        if (state.figures.Exists(figure => figure.side != PlayerSide.White && figure.qualifiers.Contains(FigureQualifier.MustBeCaptured))) return "something is left that must be taken";
        if (enemies.Exists(figure => figure.qualifiers.Contains(FigureQualifier.Frozen))) return "an enemy will thaw";
        if (state.fullMoveNumber == 1 && enemies.Exists(figure => figure.side == PlayerSide.Corrupted)) return "Corrupted enemies have not moved yet";
        // They do not dance.
        if (!state.isDanceModeActive && CanMove(state, PlayerSide.Corrupted)) return "Corrupted enemies fight on";
        var black = enemies.FindAll(figure => figure.side == PlayerSide.Black);
        var kingHasFallen = state.figuresAtTheStartOfTheRound.Exists(figure => figure is { type: FigureType.King, side: PlayerSide.Black }) && !black.Exists(figure => figure.type == FigureType.King);
        return kingHasFallen || black is [] or [{ type: FigureType.King }] || !CanMove(state, PlayerSide.Black) ? null : "Black can still move";
    }

    private static bool DefeatIsFalse(GameState state, string reason)
    {
        var white = state.figures.FindAll(figure => figure is { side: PlayerSide.White, eaten: false });
        var hasKing = white.Exists(figure => figure.type == FigureType.King);
        return reason switch
        {
            // The last one may fall while the verdict waits for a finale.
            "Only white king is left" => white.Count > 1,
            "White has no king" or "Your king was lost" => hasKing,
            "The army was lost" => hasKing && white.Count > 1,
            "No available white moves" => CanMove(state, PlayerSide.White) || white.Exists(figure => figure.qualifiers.Contains(FigureQualifier.Frozen)),
            "No legal move or playable card" => CanMove(state, PlayerSide.White),
            "Player turn allowance exhausted" => state.ascensionBattle is not { } battle || battle.turn < battle.turnLimit,
            "All enemies removed below the score target" => state.ascensionBattle is not { } battle || battle.score >= battle.target,
            "Player resigned" => false,
            _ => true,
        };
    }

    private static bool CanMove(GameState state, PlayerSide side) => new LegalMoveEvaluator(state).HasLegalMove(side);
}
