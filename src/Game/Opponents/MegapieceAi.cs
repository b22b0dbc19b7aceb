namespace Game;

/// <summary>The megapiece's turns. It sleeps until its round exists.</summary>
public sealed class MegapieceAi
{
    public sealed class Context
    {
        public GameController game = null!;
    }

    public static void InitializeMegapieceArea(GameController game) { }

    public Task OnTurn(Context context) => Task.CompletedTask;

    /// <summary>It runs after a treat: its place on the board is free, and a way out is open.</summary>
    public void OnGoAway(Context context) { }

    public Task OnComeBack(Context context) => Task.CompletedTask;
}
