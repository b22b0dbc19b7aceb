using System.Numerics;
using Engine;

namespace Game;

/// <summary>The candles on their tray: as many as the most action points of this turn. A spent one is snuffed out and smokes until the next.</summary>
public sealed class ActionPointCounter : Component
{
    /// <summary>From candle to candle in art pixels, while there is room.</summary>
    public int spriteSpacing = 20;

    /// <summary>Between the board's frame and the screen's edge, in art pixels.</summary>
    public const int UsualRoom = 116;

    private const int TrayEnds = 24, FewestPlaces = 2;

    private readonly List<ActionPointIcon> _candles = [];
    private SpriteDrawing _tray = null!;
    private CounterChange _change = null!;
    private int? _actionPoints;
    private bool _turnBegins = true;

    /// <summary>As wide as the tray may be, in art pixels.</summary>
    public int Room
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (_candles.Count > 0) Arrange();
        }
    } = UsualRoom;

    protected override void OnCreated()
    {
        var tray = Resources.Texture("UI/Hud/CandleTray");
        _tray = new Node("Tray", Node) { LocalPosition = new Vector3(0, -0.35f, 0) }.Add(new SpriteDrawing
        {
            Sprite = new Sprite(tray) { Border = new Vector4(14, 0, 14, 0) },
        });
        _change = Node.Add(new CounterChange { From = 26 });
    }

    /// <summary>The next points are those of a new turn: nobody has won them, and what was spent before is cleared away.</summary>
    public void BeginTurn() => _turnBegins = true;

    /// <summary>Returns at once; the flames follow.</summary>
    public Task SetActionPoints(int actionPoints)
    {
        if (_actionPoints == actionPoints && !_turnBegins) return Task.CompletedTask;
        SetPlaces(Math.Max(actionPoints, _turnBegins ? FewestPlaces : _candles.Count));
        for (var i = 0; i < _candles.Count; i++) _candles[i].SetLit(i < actionPoints, animated: _actionPoints != null);
        if (!_turnBegins) _change.Tell(actionPoints - _actionPoints ?? 0);
        (_actionPoints, _turnBegins) = (actionPoints, false);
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
        Arrange();
    }

    private void Arrange()
    {
        var count = _candles.Count;
        var step = Math.Min(spriteSpacing, (Room - TrayEnds) / count);
        // With an even number the middle lies between two candles, and must still be a whole pixel.
        if (count % 2 == 0) step -= step % 2;
        for (var i = 0; i < count; i++) _candles[i].Node.LocalPosition = new Vector3((i - (count - 1) / 2f) * step / Sprite.ArtPixelsPerUnit, 0, 0);
        _tray.SlicedSize = new Vector2((count * step + TrayEnds) / Sprite.ArtPixelsPerUnit, _tray.Sprite!.Size.Y);
    }
}
