using Engine;
using Game.Mobile;

namespace Game;

/// <summary>The anteroom in which the first questions are asked.</summary>
internal static class HallBackground
{
    public static void Build()
    {
        new Node("Main Camera").Add(new Camera { Background = CourtTheme.Ink });
        var hall = Backdrop.Lay("Scenes/Hall", 0).Node;
        Node? upright = null;
        hall.Add(new PhoneForm(viewport =>
        {
            upright ??= Backdrop.Lay("Scenes/HallTall", 1).Node;
            upright.Active = !viewport.Expanded;
        })
        { LaysOutWide = () => upright?.Active = false });
    }
}
