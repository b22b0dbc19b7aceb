using Engine;

namespace Game;

/// <summary>Celebrates something found.</summary>
public sealed partial class CelebrationPopup : Component
{
    public bool IsVisible => false;

    public Task Celebrate(string title, Sprite? icon) => Task.CompletedTask;

    public Task WaitForHide() => Task.CompletedTask;

    public Task Hide(bool immediate) => Task.CompletedTask;
}

/// <summary>Lets the player choose one of the presents found so far.</summary>
public sealed partial class SelectPresentView : Component
{
    public static SelectPresentView Create(Node owner) => new Node("Select Present", owner).Add<SelectPresentView>();

    public Task<PresentType?> SelectPresentCancellable(List<PresentType> presents) => Task.FromResult<PresentType?>(null);
}
