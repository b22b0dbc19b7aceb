using Game.Ascension;
using Xunit;

namespace Game.Tests;

public class GeneratorTests
{
    private static List<Figure> Army(int seed, int round, Tier tier) => Generator.Generate(seed, round, tier, AscensionSave.NewRun(tier, seed).purchasedFigures);

    [Theory]
    [InlineData(1, Tier.Baron, 0)]
    [InlineData(8, Tier.Sovereign, 0)]
    [InlineData(9, Tier.Duke, 2)]
    [InlineData(24, Tier.Sovereign, 2)]
    public void Armies_spend_their_budget_and_threaten_nobody(int round, Tier tier, int armored)
    {
        for (var seed = 0; seed < 5; seed++)
        {
            var army = Army(seed, round, tier);
            Assert.Equal(Rules.Material(round), army.Sum(figure => Rules.Material(figure.type)));
            Assert.Equal(armored, army.Count(figure => figure.qualifiers.Contains(FigureQualifier.Armored)));
            Assert.DoesNotContain(army, figure => figure.type == FigureType.King || figure.type == FigureType.Queen && round < 4);
            var board = new GameState { figures = army };
            Assert.DoesNotContain(army, figure => BoardPosition.Square(0, 7, 0, 1).Exists(cell => Scoring.Attacks(board, figure, cell)));
            Assert.Equal(army.Select(figure => $"{figure}"), Army(seed, round, tier).Select(figure => $"{figure}"));
        }
    }
}
