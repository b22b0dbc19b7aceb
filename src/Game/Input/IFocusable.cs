using System.Numerics;

namespace Game;

/// <summary>Something in the world that a pad can go to: a piece, a card, a button.</summary>
public interface IFocusable
{
    void OnFocusEnter() { }
    void OnFocusExit() { }
    void OnFocusConfirm() { }

    /// <summary>True when the element has used the press itself.</summary>
    bool OnFocusCancel() => false;

    void OnFocusSecondary() { }
    void OnFocusTertiary() { }
    bool CanReceiveFocus { get; }

    /// <summary>Where steps from one element to the next are measured.</summary>
    Vector2 FocusPoint { get; }
}

public enum NavigationType
{
    LinearVertical = 0,
    LinearHorizontal = 1,
    Spatial = 2,
}
