using System.Numerics;
using Engine;

namespace Game;

/// <summary>The cloth, the frame with its labels, and the cells: what a battle stands on.</summary>
public sealed partial class BoardTable : Component
{
    public const string CellsName = "Cells", FrameName = "Frame";

    private static readonly Color Thread = Color.Hex("E8CE96");

    private BoardRenderer _board = null!;
    private SpriteDrawing _frame = null!;
    private MeshDrawing _cloth = null!;
    private WorldText _floor = null!;
    private SpriteDrawing _crown = null!;
    private string _dress = "";
    private bool? _turned;

    protected override void OnCreated()
    {
        _board = Get<BoardRenderer>() ?? throw new InvalidOperationException("The table needs its board.");
        _cloth = Backdrop.Lay("Scenes/Table", -20, parent: Node, weave: 64);
        _cloth.Node.LocalPosition = new Vector3(SceneTable.Middle, 0);
        _floor = new Node("Floor", Node) { Position2 = SceneTable.At(89.5f, 183.5f) }.Add(new WorldText
        {
            SortingLayer = SortingLayer.Background,
            Order = -19,
            Color = Thread,
            Size = new Vector2(1.2f, 0.5f),
        });
        _floor.Font = Font.Heading;
        _crown = Lay("Scenes/Storeys/Host", -19);
        (_crown.Node.Position2, _crown.Node.Active) = (_floor.Node.Position2, false);
        Lay("Board/Cells", -10).Node.Name = CellsName;
        _frame = Lay("Board/Frame", -9);
        _frame.Node.Name = FrameName;
    }

    /// <summary>Each storey of the castle has its own cloth, with the floor's number sewn on, or a crown for its host.</summary>
    public void StandOn(string? roundId)
    {
        _floor.Text = roundId == null ? "" : Rounds.FloorNumber(roundId);
        _crown.Node.Active = roundId != null && _floor.Text == "";
        Dress(roundId == null ? "Scenes/Table" : $"Scenes/Storeys/{Rounds.ChapterOf(roundId)}").Forget();
    }

    /// <summary>The old cloth lies until the new one has been read; the first one has none to wait for.</summary>
    private async Task Dress(string picture)
    {
        var isFirst = _dress == "";
        _dress = picture;
        var cloth = Resources.Texture(picture);
        if (!isFirst) await Wait.Until(() => cloth.IsReady, Lifetime);
        if (_dress == picture) _cloth.Texture = cloth;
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
