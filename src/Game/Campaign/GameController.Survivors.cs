using Engine;

namespace Game;

/// <summary>Who belongs to the player's army, and what a finished battle leaves behind: those who survive, counters and achievements.</summary>
public sealed partial class GameController
{
    /// <summary>Whom the player can still count on in this battle: whoever is lent to the enemy comes back.</summary>
    private List<Figure> ArmyNow => _gameState!.figures.FindAll(IsCountedOn);

    private bool IsCountedOn(Figure figure) => figure.side == PlayerSide.White || Cards.Outstaff.IsLent(this, figure);

    /// <summary>Whoever was lent, or serves nobody now, comes home after the battle; recruits leave, and so does whoever has gone over to the other side.</summary>
    private bool Survives(Figure figure) =>
        (IsCountedOn(figure) || figure.IsCorruptedWhite()) && figure is { temporary: false, eaten: false } && figure.initialPosition.y is 0 or 1;

    public void SaveSurvivingFiguresForNextRound() => BattleRules.KeepSurvivors();

    /// <summary>One for each home. Whom the army brought stands before whom cards have made since, and keeps the place.</summary>
    private List<Figure> Survivors => [.. _gameState!.figures.Where(Survives).DistinctBy(figure => figure.initialPosition)];

    /// <summary>Whom the army has lost in this battle, as they were when it began.</summary>
    internal List<Figure> Fallen
    {
        get
        {
            var survivors = Survivors;
            return _gameState!.figuresAtTheStartOfTheRound.FindAll(figure =>
                Survives(figure) && figure.type != FigureType.King && !survivors.Exists(other => other.initialPosition == figure.initialPosition));
        }
    }

    internal void KeepCampaignSurvivors()
    {
        var survivors = Survivors;
        if (DifficultyExtensions.FiguresRespawn(_profileState.difficulty))
        {
            _profileState.remainingFiguresThisRound = null;
            return;
        }
        var promoted = _powerupManager.HasPowerup(PowerupType.Heroic) ? survivors.FindAll(figure => figure.wasPromotedFromPawn) : [];
        var hero = promoted.Count > 0 ? Chance.Rules.Pick(promoted) : null;
        if (hero != null) Logging.Lifecycle($"Heroic: Preserving promotion for {hero.type} at {hero.position}");
        // A king alone has lost the next battle with his first move; the least of those who fell goes on with him.
        if (survivors is [{ type: FigureType.King }] && Fallen.MinBy(figure => FigureTypeUtils.GetPointReward(figure.initialType, null)) is { } companion) survivors.Add(companion);
        _profileState.remainingFiguresThisRound = survivors.ConvertAll(figure => figure.CloneForNextRound(figure == hero));
    }

    public void TrackStats(GameResultStatus status)
    {
        if (status == GameResultStatus.Victory) TrackVictories();
    }

    public void TrackVictories()
    {
        var profile = _profileState;
        SteamAchievement? achievement = profile.currentRoundId switch
        {
            "Intro" => SteamAchievement.Guard,
            "General" => SteamAchievement.Commander,
            "Vampire" => SteamAchievement.BloodQueen,
            "Blood Queen Final" => SteamAchievement.BloodQueenFinal,
            "Melancholy" => SteamAchievement.MelancholyQueen,
            "Zezu" => SteamAchievement.Zezu,
            "Divire" => SteamAchievement.Divire,
            "Mimic" => SteamAchievement.Mimic,
            "Dance Monarch" => SteamAchievement.DanceMonarch,
            _ => null,
        };
        if (achievement == null) return;
        switch (profile.currentRoundId)
        {
            case "Intro": profile.defeatedGuardCount++; break;
            case "General": profile.defeatedGeneralCount++; break;
            case "Vampire" or "Blood Queen Final": profile.defeatedBloodQueenCount++; break;
            case "Melancholy": profile.defeatedMelancholyQueenCount++; break;
            case "Zezu": profile.defeatedZezuCount++; break;
        }
        SteamAchievementService.UnlockAchievement(achievement.Value);
    }
}
