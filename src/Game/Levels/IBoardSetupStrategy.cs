namespace Game;

/// <summary>Gives the board of the next battle. It may be another one each time it is asked.</summary>
public interface IBoardSetupStrategy
{
    BoardSetupConfig GetBoardSetup();
    List<Figure> CreateInitialBoard() => GetBoardSetup().figures;
    int InitialMana() => GetBoardSetup().initialMana;
    int GetDrawCost() => GetBoardSetup().drawCost;
    int GetInitialMegapieceHealth() => GetBoardSetup().initialMegapieceHealth;
    List<Card> InitialHand() => GetBoardSetup().initialHand;
}
