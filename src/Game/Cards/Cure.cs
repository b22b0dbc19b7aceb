using Engine;
using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>Brings a corrupted figure home, or two where a bishop helps.</summary>
public sealed class Cure : CardHandler
{
    private static readonly FigureFilterWrapper filter =
        new(figure => figure.side == PlayerSide.Corrupted && figure.qualifiers.Contains(FigureQualifier.Overtaking));

    public FigureFilter FirstFigureTarget(CardHandler.Context context) => filter;

    private static FigureFilter OtherThan(List<Figure> patients) => All(filter, figure => !patients.Contains(figure));

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        var patients = new List<Figure>();
        var most = context.HasTarget(whiteOnly & bishopOnly) ? 2 : 1;
        do
        {
            if (await context.SelectFigure(OtherThan([.. patients]), true) is not { } figure) break;
            patients.Add(figure);
        }
        while (patients.Count < most && context.HasTarget(OtherThan(patients)));
        if (patients.Count == 0) return;
        await context.BeginEffect();

        var recoveries = new List<Task>();
        foreach (var figure in patients)
        {
            var view = game.GetFigureRenderer(figure).OrNull();
            var before = view?.figureSprite.Sprite;
            game.AwardAscensionConversion(null, figure);
            figure.Cure(PlayerSide.White);
            if (view != null) recoveries.Add(game.Watch(() => view.PlayRecruitReform(before, RecruitKind.Cure)));
        }
        await Task.WhenAll(recoveries);
    }
}
