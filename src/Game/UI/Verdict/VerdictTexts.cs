namespace Game.UI;

/// <summary>Why a battle has ended, in one sentence.</summary>
public static class VerdictTexts
{
    /// <summary>Empty for what nobody has told.</summary>
    public static string Tell(VerdictReason reason) => reason switch
    {
        VerdictReason.LastPiece => Localization.GetString("verdict_last_one"),
        VerdictReason.KingLost => Localization.GetString("verdict_no_king"),
        VerdictReason.NoMove => Localization.GetString("verdict_no_move"),
        VerdictReason.Resigned => Localization.GetString("verdict_resigned"),
        VerdictReason.TurnsOver => Localization.GetString("verdict_turns_over"),
        VerdictReason.EnemyGone => Localization.GetString("verdict_enemy_gone"),
        VerdictReason.EnemyKingAlone => Localization.GetString("verdict_enemy_alone"),
        VerdictReason.EnemyCannotMove => Localization.GetString("verdict_enemy_stuck"),
        VerdictReason.KingEscaped => Localization.GetString("verdict_way_out"),
        VerdictReason.ArmyLost => Localization.GetString("ascension_lost_army"),
        VerdictReason.ScoreMissed => Localization.GetString("ascension_lost_score"),
        _ => "",
    };
}
