using System.Numerics;
using Engine;

namespace Game;

/// <summary>The cloth, the frame with its labels, and the cells: what a battle stands on.</summary>
public sealed class BoardTable : Component
{
    public const string CellsName = "Cells", FrameName = "Frame";

    private BoardRenderer _board = null!;
    private SpriteDrawing _frame = null!;
    private bool? _turned;

    protected override void OnCreated()
    {
        _board = Get<BoardRenderer>() ?? throw new InvalidOperationException("The table needs its board.");
        Backdrop.Lay("Scenes/Table", -20, parent: Node).Node.LocalPosition = new Vector3(SceneTable.Middle, 0);
        Lay("Board/Cells", -10).Node.Name = CellsName;
        _frame = Lay("Board/Frame", -9);
        _frame.Node.Name = FrameName;
    }

    protected override void OnUpdate()
    {
        if (_turned == _board.flipped) return;
        _turned = _board.flipped;
        _frame.Sprite = Resources.Sprite(_board.flipped ? "Board/FrameTurned" : "Board/Frame");
    }

    private SpriteDrawing Lay(string picture, int order) => new Node(picture, Node).Add(new SpriteDrawing
    {
        Sprite = Resources.Sprite(picture),
        SortingLayer = SortingLayer.Background,
        Order = order,
    });
}
