using Game.Fx;
using Xunit;

namespace Game.Tests;

public sealed class EffectsTests
{
    [Fact]
    public void An_effect_that_begins_anew_replaces_its_pill()
    {
        using var battle = new Battle("4k3/8/8/8/8/8/8/4K3");
        var effects = battle.Game.activeEffectsManager!;
        effects.RegisterEffect("memory", Card.memory, null);
        effects.RegisterEffect("memory", Card.memory, 2);
        battle.Host.StepUntil(() => false, limit: 1);
        Assert.True(effects.IsEffectActive("memory"));
        Assert.Single(effects.Node.Children);

        var ended = effects.RemoveEffect("memory");
        Assert.False(effects.IsEffectActive("memory"));
        battle.Run(ended);
        battle.Host.Step();
        Assert.Empty(effects.Node.Children);
        Assert.Empty(battle.Errors);
    }

    /// <summary>The second bolt of a chain leaves when the first has arrived.</summary>
    [Fact]
    public void A_chain_breaks_link_by_link()
    {
        using var battle = new Battle("4k3/8/8/8/8/8/8/P3P1PK");
        Figure At(int x) => battle.Game.GetFigure(new BoardPosition(x, 0))!;
        var (one, two) = (LinkVisualEffect.Create(battle.Game, At(0), At(4)), LinkVisualEffect.Create(battle.Game, At(4), At(6)));
        Assert.Equal(0.18f, one.Discharge(At(0)), 0.001f);
        Assert.Equal(0.18f + 0.14f, two.Discharge(At(4)), 0.001f);
        Assert.Equal(0.18f, one.Discharge(At(0)), 0.001f);
    }
}
