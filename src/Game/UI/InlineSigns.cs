using System.Text.RegularExpressions;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>In running text, the words for mana and action points are followed by the signs that stand for them on the table.</summary>
public static partial class InlineSigns
{
    private static Sprite[] Pictures => field ??= [MobileShopArt.mana, Resources.Sprite("UI/Tooltip/ActionPoint")];

    extension(IText text)
    {
        public void ShowWithSigns(string words)
        {
            text.Sprites = Pictures;
            text.Text = ActionPoints.Replace(Mana.Replace(words, "$0\u00A0<sprite=0>"), "$0\u00A0<sprite=1>");
        }
    }

    [GeneratedRegex(@"(?i)\bman[aá]\b|\bман[а-я]*\b|マナ|法力")]
    private static partial Regex Mana { get; }

    [GeneratedRegex(@"(?i)\baction points?\b|\baktionspunkte?n?\b|\bpuntos? de acción\b|\bpontos? de ação\b|\bpoin aksi\b|\beylem puan\w*|\bочк\w* действи\w*|\bđiểm hành động\b|行動点|行动点")]
    private static partial Regex ActionPoints { get; }
}
