namespace Game.Ascension;

/// <summary>What one capture would score in an Ascension run.</summary>
public sealed class ScoreEvent;
