using Engine;

namespace Game.Story;

/// <summary>Shows a part of a conversation. Every presenter is told of everything; the conversation goes on when all of them have finished.</summary>
public abstract class DialoguePresenter : Component
{
    public virtual Task OnDialogueStartedAsync() => Task.CompletedTask;

    public virtual Task OnDialogueCompleteAsync() => Task.CompletedTask;

    public virtual Task RunLineAsync(SpokenLine line, CancellationToken token) => Task.CompletedTask;

    /// <summary>The player has chosen another language while this stands there.</summary>
    public virtual void Retell(SpokenLine line, IReadOnlyList<string> options) { }

    /// <summary>The chosen one, from 0; null leaves the answer to another presenter.</summary>
    public virtual Task<int?> RunOptionsAsync(IReadOnlyList<string> options, CancellationToken token) => Task.FromResult<int?>(null);
}
