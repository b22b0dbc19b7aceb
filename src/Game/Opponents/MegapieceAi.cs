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
}
