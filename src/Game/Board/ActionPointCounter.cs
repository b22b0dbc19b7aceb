using System.Numerics;
using Engine;

namespace Game;

/// <summary>The candles on their tray: one for each action point. A spent one is snuffed out and smokes until the next turn.</summary>
public sealed class ActionPointCounter : Component
{
    /// <summary>From candle to candle.</summary>
    public float spriteSpacing = 0.5f;

    private const int FewestPlaces = 3;

    private readonly List<ActionPointIcon> _candles = [];
    private SpriteDrawing _tray = null!;
    private int? _actionPoints;

    protected override void OnCreated()
    {
        var tray = Resources.Texture("UI/Hud/CandleTray");
        _tray = new Node("Tray", Node) { LocalPosition = new Vector3(0, -0.35f, 0) }.Add(new SpriteDrawing
        {
            Sprite = new Sprite(tray) { Border = new Vector4(14, 0, 14, 0) },
        });
    }

    /// <summary>Returns at once; the flames follow.</summary>
    public Task SetActionPoints(int actionPoints)
    {
        if (_actionPoints == actionPoints) return Task.CompletedTask;
        // A new turn lays out as many as it brings; a spent one keeps its place until then.
        if (_actionPoints is not { } before || actionPoints > before) SetPlaces(Math.Max(actionPoints, FewestPlaces));
        for (var i = 0; i < _candles.Count; i++) _candles[i].SetLit(i < actionPoints, animated: _actionPoints != null);
        _actionPoints = actionPoints;
        return Task.CompletedTask;
    }

    private void SetPlaces(int count)
    {
        if (count == _candles.Count) return;
        while (_candles.Count > count)
        {
            _candles[^1].Node.Destroy();
            _candles.RemoveAt(_candles.Count - 1);
        }
        while (_candles.Count < count) _candles.Add(new Node("Candle", Node).Add<ActionPointIcon>());
        for (var i = 0; i < count; i++) _candles[i].Node.LocalPosition = new Vector3((i - (count - 1) / 2f) * spriteSpacing, 0, 0);
        _tray.SlicedSize = new Vector2((count * 20 + 24) / Sprite.ArtPixelsPerUnit, _tray.Sprite!.Size.Y);
    }
}
