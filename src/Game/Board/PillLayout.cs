using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A centred row of what hangs below its node: side by side while there is room, overlapping when it gets crowded. The one that is
/// explained comes forward.
/// </summary>
public sealed class PillLayout : Component
{
    /// <summary>The room between the board's frame and the pause button.</summary>
    public const float UsualWidth = 78 / Sprite.ArtPixelsPerUnit;

    public float spacing = 2 / Sprite.ArtPixelsPerUnit;
    public int maxPillsBeforeStack = 1;
    public float maxTotalWidth = UsualWidth;
    public float minOverlapRatio = 0.12f;
    public int maxVisiblePills = 7;
    public float hoverLiftAmount = 3 / Sprite.ArtPixelsPerUnit;
    public float hoverAnimationSpeed = 10;
    public int hoverSortingOrderBoost = 10;
    public float animationDuration = 0.3f;

    private readonly List<PillHoverHandler> _pills = [];
    private bool _isDirty = true;

    /// <summary>One pill's way to its place.</summary>
    private sealed class PillHoverHandler : Component
    {
        private BoxArea? _reach;
        private Vector2 _ownSize;
        private Vector2 _from;
        private Vector2? _target;
        private float _time;
        private float _lift;

        protected override void OnCreated()
        {
            _reach = Get<BoxArea>();
            _ownSize = _reach?.Size ?? default;
        }

        public void SlideTo(Vector2 place, bool animated)
        {
            if (_target == place) return;
            (_from, _time) = (_target == null ? place : Settled, animated && _target != null ? 0 : float.MaxValue);
            _target = place;
        }

        private Vector2 Settled => new(Node.LocalPosition.X, Node.LocalPosition.Y - _lift);

        public void Advance(PillLayout layout, int index)
        {
            var isExplained = TooltipManager.instance.OrNull()?.IsShowingFor(Node) == true;
            Node.Get<SortingGroup>()!.Order = index + (isExplained ? layout.hoverSortingOrderBoost : 0);
            _time = Math.Min(_time + Clocks.Game.Step, layout.animationDuration);
            var wanted = isExplained ? layout.hoverLiftAmount : 0;
            _lift += (wanted - _lift) * Math.Clamp(Clocks.Game.Step * layout.hoverAnimationSpeed, 0, 1);
            if (MathF.Abs(wanted - _lift) < 0.001f) _lift = wanted;
            // A pointer at the lower edge must not lose the pill that it lifts.
            if (_reach != null && _reach.Size.Y != _ownSize.Y + _lift)
            {
                (_reach.Size, _reach.Offset) = (_ownSize + new Vector2(0, _lift), new Vector2(0, -_lift / 2));
            }
            var place = Vector2.Lerp(_from, _target!.Value, Ease.SmoothStep(_time / layout.animationDuration)) + new Vector2(0, _lift);
            if (Node.LocalPosition != new Vector3(place, 0)) Node.LocalPosition = new Vector3(place, 0);
        }
    }

    /// <summary>Lays the children out anew in this frame.</summary>
    public void Refresh() => _isDirty = true;

    /// <summary>From middle to middle.</summary>
    /// <param name="width">Of one of <paramref name="count"/> pills.</param>
    public float StepFor(int count, float width) => count <= maxPillsBeforeStack
        ? width + spacing
        : Math.Min(width + spacing, Math.Max((maxTotalWidth - width) / (count - 1), width * minOverlapRatio));

    protected override void OnUpdate()
    {
        if (_isDirty || _pills.Count != Node.Children.Count) UpdateLayout();
        for (var i = 0; i < _pills.Count; i++)
        {
            if (_pills[i].Exists()) _pills[i].Advance(this, i);
        }
    }

    private void UpdateLayout()
    {
        var slides = !_isDirty || _pills.Count > 0;
        _isDirty = false;
        _pills.Clear();
        foreach (var child in Node.Children) _pills.Add(child.GetOrAdd<PillHoverHandler>());
        var count = Math.Min(_pills.Count, maxVisiblePills);
        if (count == 0) return;
        var width = Node.Children[0].Get<SpriteDrawing>()?.Sprite?.Size.X ?? 1;
        var step = StepFor(count, width);
        for (var i = 0; i < _pills.Count; i++)
        {
            _pills[i].Node.Active = i < count;
            _pills[i].SlideTo(new Vector2((i - (count - 1) / 2f) * step, 0), slides);
        }
    }
}
