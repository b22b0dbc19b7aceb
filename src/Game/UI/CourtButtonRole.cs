namespace Game.UI;

/// <summary>What a control asks for in the court's interface; it decides the colours of its surface.</summary>
public enum CourtButtonRole
{
    Secondary = 0,
    Primary = 1,
    Quiet = 2,
    Destructive = 3,
}
