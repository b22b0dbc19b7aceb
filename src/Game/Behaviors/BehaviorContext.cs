namespace Game.Behaviors;

/// <summary>What a behaviour looks at to decide whether it concerns a figure, or the battle when there is none.</summary>
public sealed record BehaviorContext(Figure? Figure, ProfileState ProfileState, GameState GameState);
