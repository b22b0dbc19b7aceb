using Engine;

namespace Game.Fx;

/// <summary>Ways to draw a sprite that several effects share. Their inputs are set on each drawing's own values.</summary>
public static class Materials
{
    /// <summary><c>_Flash</c> from 0 to 1 turns the sprite white.</summary>
    public static Material Flash { get; } = new("Flash");

    /// <summary><c>_DissolveAmount</c> from 0 to 1 eats the sprite away, pixel by pixel.</summary>
    public static Material Dissolve { get; } = new("Dissolve");

    /// <summary><c>_EvaporateAmount</c> from 0 to 1 lifts the sprite's pixels away.</summary>
    public static Material Evaporate { get; } = new("Evaporate") { Margin = 12 };
}
