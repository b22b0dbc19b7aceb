using System.Numerics;
using Engine;

namespace Workbench;

/// <summary>Scenes that try the typefaces.</summary>
internal static class TextScenes
{
    private static readonly (string Name, string Text)[] Languages =
    [
        ("English", "Your horse looks thirsty, darling. Shall I pour it something red?"),
        ("Bahasa Indonesia", "Kudamu tampak haus, sayang. Mau kutuangkan yang merah?"),
        ("Deutsch", "Dein Pferd sieht durstig aus, Schätzchen. Soll ich ihm etwas Rotes einschenken? Größe, Übung"),
        ("Español", "Tu caballo parece sediento, querido. ¿Le sirvo algo rojo? ¡Mañana será otro día!"),
        ("Português", "Seu cavalo parece com sede, querido. Posso servir algo vermelho? Coração, não, três"),
        ("Tiếng Việt", "Ngựa của chàng có vẻ khát, cưng ạ. Ta rót cho nó thứ gì đỏ nhé? Ấn Ộ ỡ Ế ẵ"),
        ("Türkçe", "Atın susamış görünüyor, canım. Ona kırmızı bir şey dökeyim mi? ÇĞIİÖŞÜ çğıiöşü"),
        ("Русский", "Ваш конь, кажется, хочет пить, милый. Налить ему чего-нибудь красного? Съешь ещё этих мягких булок"),
        ("日本語", "お馬さんが喉を渇かせているようですわ。何か赤いものを注ぎましょうか？"),
        ("简体中文", "亲爱的，你的马看起来渴了。要我给它倒点红色的东西吗？"),
    ];

    [TestScene("texts")]
    private static void Texts()
    {
        new Node("Camera").Add(new Camera { Background = Color.Hex("201624") });
        var canvas = new Node("Canvas").Add(new Canvas()).Node;
        for (var i = 0; i < Languages.Length; i++)
        {
            var (x, y) = (24 + i / 5 * 620, 16 + i % 5 * 112);
            new Node("Name", canvas).Add(new Label { Text = Languages[i].Name, Font = Font.Heading, FontSize = 24, Color = Color.Hex("C2A06B") }).Rect.Top(x, y, 600, 28);
            new Node("Text", canvas).Add(new Label { Text = Languages[i].Text, Color = Color.Hex("EFE0BD") }).Rect.Top(x, y + 28, 590, 80);
        }
        var tags = new Node("Tags", canvas).Add(new Label
        {
            Text = "A <b>bold</b> move, <color=#FF9C7C>red</color>, <mark=#3A5596>marked</mark>, <size=40>large</size> and <size=12>small</size><space=20>1 → 2 ♥ ★ ♞ 24 × 3 = 72",
            Color = Color.Hex("EFE0BD"),
            Alignment = Alignment.BottomLeft,
            Outline = Color.Hex("0F0B13"),
        });
        tags.Rect.Top(24, 590, 900, 60);
        new Node("Title", canvas).Add(new Label { Text = "Velmora 0123456789 & Äé!?", Font = Font.Heading, FontSize = 44, Color = Color.Hex("F6D985"), Shadow = Color.Hex("70442F") }).Rect.Top(24, 656, 900, 50);
        new Node("World") { Position = new Vector3(5.5f, -3.2f, 0) }.Add(new WorldText { Text = "World text\n移動 かな", Outline = Color.Black, Size = new Vector2(3, 2) });
    }

    /// <summary>Every letter of the typefaces, to judge their shapes.</summary>
    [TestScene("letters")]
    private static void Letters()
    {
        new Node("Camera").Add(new Camera { Background = Color.Hex("201624") });
        var canvas = new Node("Canvas").Add(new Canvas()).Node;
        const string Capitals = "ABCDEFGHIJKLMNOPQRSTUVWXYZ ÄÖÜẞÇĞİŞÑ 0123456789 .,:;!?'\"-–/+×%&()«»“”¿¡… БГДЁЖЗИЙЛПУФЦЧШЩЪЫЬЭЮЯ ĐƠƯẤẶẾỘỚỮ";
        const string Small = "abcdefghijklmnopqrstuvwxyz äöüßçğıiöşüñáàâãéêíóôõú бвгдеёжзийклмнптфцчшщъыьэюя đơưấặếộớữẻỉỏủ";
        const string Signs = "#*=<>[]{}@_~^`|\\$€£°·•‘’‚„№←→↑↓↔▲▼◀▶★☆♥◆✓✗♚♛♜♝♞♟∞";
        var y = 12f;
        void Write(string text, Font font, float size, float height)
        {
            new Node("Letters", canvas).Add(new Label { Text = text, Font = font, FontSize = size, ReadsTags = false, Color = Color.Hex("F6D985") }).Rect.Top(20, y, 1240, height);
            y += height;
        }
        Write(Capitals, Font.Heading, 34, 190);
        Write(Capitals, Font.Heading, 22, 110);
        Write(Capitals, Font.Body, 20, 60);
        Write(Small, Font.Body, 20, 60);
        Write(Signs, Font.Body, 20, 40);
        Write(Capitals, Font.Body, 12, 60);
    }
}
