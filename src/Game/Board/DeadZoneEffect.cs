using Engine;

namespace Game;

/// <summary>A cell that dies: it glows as a warning, rots over some seconds, and stays dead.</summary>
public sealed class DeadZoneEffect : Component
{
    public enum DeadZoneState
    {
        Normal = 0,
        Warning = 1,
        Corrupting = 2,
        Dead = 3,
    }

    /// <summary>From the first spot to a dead cell, in seconds.</summary>
    public float corruptionDuration = 3;

    /// <summary>From dark to the brightest glow.</summary>
    public float warningPulseDuration = 2;

    private readonly Material _deadZoneMaterial = new("DeadZone");
    private float _elapsed;

    public DeadZoneState CurrentState { get; private set; }

    public void SetState(DeadZoneState newState)
    {
        if (newState == CurrentState) return;
        (CurrentState, _elapsed) = (newState, 0);
        Show(newState == DeadZoneState.Dead ? 1 : 0, 0);
    }

    protected override void OnCreated() => Node.Add(new SpriteDrawing
    {
        Sprite = Resources.Sprite("Board/DeadCell"), SortingLayer = SortingLayer.BoardIcons, Material = _deadZoneMaterial,
    });

    protected override void OnUpdate()
    {
        if (CurrentState is DeadZoneState.Normal or DeadZoneState.Dead) return;
        _elapsed += Clocks.Game.Step;
        if (CurrentState == DeadZoneState.Warning) Show(0, 1 - MathF.Abs(_elapsed / warningPulseDuration % 2 - 1));
        else if (_elapsed < corruptionDuration) Show(_elapsed / corruptionDuration, 0);
        else SetState(DeadZoneState.Dead);
    }

    private void Show(float corruption, float warning)
    {
        _deadZoneMaterial.Values.Set("_CorruptionProgress", corruption);
        _deadZoneMaterial.Values.Set("_WarningIntensity", warning);
    }
}
