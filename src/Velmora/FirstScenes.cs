/*
 * Registers a scene by name and builds it in code: a row of bobbing chess pieces, and a canvas
 * with a title, ten greetings and two buttons. The pieces are kept in a list because the Hop
 * button's handler turns them later. Both buttons come from one helper, which returns the button
 * so that the caller can attach its click.
 */
using System.Numerics;
using Engine;
using Game.UI;

namespace Velmora;

/// <summary>A greeting that tries everything a machine must be able to do: pictures in motion, letters, sound, mouse, keys and pad.</summary>
internal static class FirstScenes
{
    public const string Start = "Hello";

    private static readonly string[] Greetings =
        ["Welcome", "Selamat datang", "Willkommen", "Bienvenidos", "Boas-vindas", "Xin chào", "Hoş geldiniz", "Добро пожаловать", "ようこそ", "欢迎"];

    /// <summary>
    /// Each name is also part of a picture's path, so it must match a resource in the colour that
    /// its index picks.
    /// </summary>
    private static readonly string[] Pieces = ["Rook", "Knight", "Bishop", "Queen", "King", "Bishop", "Knight", "Rook"];

    public static void Register() => Scenes.Register(Start, Hello);

    private static void Hello()
    {
        new Node("Camera").Add(new Camera { Background = Color.Hex("201624") });
        var pieces = new List<Node>();
        for (var i = 0; i < Pieces.Length; i++)
        {
            // Eight pieces 1.5 apart run from -5.25 to 5.25, centred on zero; another count needs
            // another offset.
            var piece = new Node(Pieces[i]) { Position = new Vector3(i * 1.5f - 5.25f, -0.4f, 0) };
            piece.Add(new SpriteDrawing { Sprite = Resources.Sprite($"Pieces/{(i % 2 == 0 ? "White" : "Black")}/{Pieces[i]}", new Vector2(0.5f, 0)) });
            // Each piece starts 0.12 later than its neighbour, the last at 0.84, which makes a
            // wave.
            piece.MoveTo(piece.Position + new Vector3(0, 0.5f, 0), 0.9f, Ease.InOutSine).After(i * 0.12f).Repeat(pingPong: true);
            pieces.Add(piece);
        }

        var canvas = new Node("Canvas").Add(new Canvas()).Node;
        new Node("Title", canvas).Add(new Label { Text = "Velmora", Font = Font.Heading, FontSize = 44, Color = Color.Hex("F6D985"), Shadow = Color.Hex("70442F"), Alignment = Alignment.Center })
            .Rect.Top(340, 60, 600, 60);
        for (var i = 0; i < Greetings.Length; i++)
        {
            // Five to a row: index 7 falls in column 2 of row 1, at 530, 196.
            new Node(Greetings[i], canvas).Add(new Label { Text = Greetings[i], Color = Color.Hex("EFE0BD"), Alignment = Alignment.Center })
                .Rect.Top(70 + i % 5 * 230, 160 + i / 5 * 36, 220, 30);
        }
        var hop = Button(canvas, "Hop", -110);
        hop.Clicked += () =>
        {
            Mixer.Main.Play(Clip.Load("Audio/Fx/PieceMove"));
            // The angle is read at the click, so each turn is relative to where the piece stands
            // then.
            foreach (var piece in pieces) piece.RotateTo(piece.LocalRotation + 360, 0.6f, Ease.InOutCubic);
        };
        hop.Select();
        Button(canvas, "Leave", 110).Clicked += Host.Quit;
    }

    private static Button Button(Node canvas, string text, float x)
    {
        static Sprite Surface(int state) => new(new Texture(CourtSurfaces.Paint(CourtButtonRole.Primary, state))) { Border = new Vector4(CourtSurfaces.Border) };
        var node = new Node(text, canvas);
        node.Add(new Image { Sprite = Surface(CourtSurfaces.Normal), Kind = ImageKind.Sliced }).Rect.Pin(Alignment.Bottom, new Vector2(x, 90), new Vector2(200, 48));
        new Node("Label", node).Add(new Label { Text = text, Color = Color.Hex("EFE0BD"), Alignment = Alignment.Center }).Rect.Fill();
        // Painted once and shared, so hovering and selection look alike.
        var lit = Surface(CourtSurfaces.Highlighted);
        return node.Add(new Button { Colors = null, Sprites = new StateSprites { Hovered = lit, Selected = lit, Pressed = Surface(CourtSurfaces.Pressed) } });
    }
}
