/*
 * Flies the machine through a small state machine. FetchDeparture and FetchReturn go through
 * Begin, which notes the route and hands out a task; OnUpdate then lets Depart or Return move the
 * node until Arrive changes the motion and completes that task. The motions only write shared
 * values such as _throttle, _bank and _compression, which Pose turns into the places of body and
 * limbs and DrawEngines into flames. The ground effects belong to MegapieceWash, which hears of
 * the flames through Blow and of take-off and landing through Kick.
 */
using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>
/// The war machine over its part of the board: it hovers on its boots, crouches and shoots away after a bone, and lands again on springs.
/// Its node is what flies; the body hangs below it.
/// </summary>
public sealed class MegapieceAnimator : Component
{
    private enum Motion
    {
        Idle = 0,
        Departing = 1,
        Away = 2,
        Returning = 3,
    }

    private const float WindUp = 0.36f, Flight = 0.6f, ReturnFlight = 0.7f, Settle = 0.65f;
    private const float BodyAmplitude = 0.05f, LimbAmplitude = 3, LimbFrequency = 1.2f;
    private const float FeetToGround = 0.82f, FlameLength = 2.2f, LostOnTheWay = 0.28f, LightsHeight = 14 / Sprite.ArtPixelsPerUnit;

    private static readonly Color Steel = new(0.1f, 0.13f, 0.16f), Amber = new(1, 0.62f, 0.15f);

    /// <summary>
    /// Rest and Turn are the pose that Pose starts from in each frame, so swings do not add up over
    /// time.
    /// </summary>
    private sealed record Joint(Node Node, Vector3 Rest, float Turn, bool Leg);

    private readonly List<Joint> _joints = [];
    private readonly List<SpriteDrawing> _engines = [];
    private readonly List<Node> _feet = [];
    private Node _body = null!;
    private MegapieceWash _wash = null!;
    private MeshDrawing _lights = null!;
    private Motion _motion;
    private TaskCompletionSource? _arrival;
    private Action? _onLand;
    private Vector2 _from, _to;
    /// <summary>
    /// A height in the world, not relative to the node: it stays at the place of departure while
    /// the machine climbs, and Begin moves it for a return.
    /// </summary>
    private float _groundY;
    /// <summary>
    /// _age starts again with each flight, while _clock runs on, so hovering and flicker do not
    /// jump when a motion begins.
    /// </summary>
    private float _age, _clock, _throttle, _bank, _compression, _flightPose, _recoil, _recoilSide;
    private bool _launched, _landed;

    public bool IsAway => _motion == Motion.Away;

    public bool IsTravelling => _motion is Motion.Departing or Motion.Returning;

    public static Node Create(Node owner, Vector2 at)
    {
        // The position is set before the component is added, because OnCreated derives the ground
        // from it.
        var node = new Node("Megapiece", owner) { Position2 = at };
        node.Add<MegapieceAnimator>();
        return node;
    }

    protected override void OnCreated()
    {
        Node.Add(new SortingGroup { SortingLayer = SortingLayer.Default, Order = 2 });
        _groundY = Node.Position2.Y - FeetToGround;
        _body = new Node("Body", Node);
        _body.Add(new SpriteDrawing { Sprite = Resources.Sprite("Pieces/Megapiece/Body", new Vector2(0.5f, 34 / 128f)), Order = 1 });
        AddLimb("LeftArm", -28, 40, 2, turn: 0);
        AddLimb("RightArm", 28, 40, 2, turn: 0);
        // Boots and engines are added in the same order, since DrawEngines pairs them by index.
        // That index also goes to MegapieceWash, whose arrays hold two engines.
        foreach (var side in (int[])[-1, 1])
        {
            var boot = AddLimb("Rook", side * 15, -12, 0, turn: 180);
            _feet.Add(boot);
            _engines.Add(new Node("Rocket engine", _body).Add(new SpriteDrawing { Order = -1 }));
        }
        // Hangs on the flying node and not on the body, so the ground can still cool and the dust
        // settle after Arrive has hidden the body.
        _wash = new Node("Rocket heat and ground dust", Node).Add<MegapieceWash>();
        _lights = new Node("Lights", _body) { LocalPosition = new Vector3(0, LightsHeight, 0) }.Add(new MeshDrawing { Order = 9, Fill = FillLights });
    }

    private Node AddLimb(string picture, float x, float y, int order, float turn)
    {
        var rest = new Vector3(x, y, 0) / Sprite.ArtPixelsPerUnit;
        var node = new Node(picture, _body) { LocalPosition = rest, LocalRotation = turn };
        node.Add(new SpriteDrawing { Sprite = Resources.Sprite("Pieces/Megapiece/" + picture), Order = order });
        _joints.Add(new Joint(node, rest, turn, Leg: picture == "Rook"));
        return node;
    }

    /// <summary>Ends when it is out of sight, or with a cancellation when another flight takes its place.</summary>
    public Task FetchDeparture(Vector2 destination) => Begin(Motion.Departing, destination, null);

    /// <summary>Ends when it stands still again.</summary>
    public Task FetchReturn(Vector2 destination, Action onLand) => Begin(Motion.Returning, destination, onLand);

    private Task Begin(Motion motion, Vector2 destination, Action? onLand)
    {
        // Whoever still awaits the flight before gets a cancellation; otherwise that task would
        // never end, as _arrival is replaced here.
        _arrival?.TrySetCanceled();
        _arrival = new TaskCompletionSource();
        (_motion, _from, _to, _onLand) = (motion, Node.Position2, destination, onLand);
        (_age, _launched, _landed) = (0, false, false);
        // A departure keeps the ground it stands on; a return needs that of its destination before
        // the first flame is drawn.
        if (motion == Motion.Returning) _groundY = destination.Y - FeetToGround;
        _body.Active = true;
        return _arrival.Task;
    }

    /// <summary>It leans away from a rocket that it fires.</summary>
    public void RocketRecoil(Vector2 launch) => (_recoil, _recoilSide) = (1, launch.X < Node.Position2.X ? -1 : 1);

    protected override void OnDestroyed() => _arrival?.TrySetCanceled();

    /// <summary>
    /// The pose values go back to quiet hovering before a motion changes them, so a motion need not
    /// undo what the last frame did. Pose has to run before DrawEngines, which hangs the flames on
    /// the feet where Pose has put them.
    /// </summary>
    protected override void OnUpdate()
    {
        var step = Clocks.Game.Step;
        _clock += step;
        _age += step;
        (_throttle, _bank, _compression, _flightPose) = (0.24f, 0, 0, 0);
        if (_motion == Motion.Returning) Return();
        else if (_motion == Motion.Departing) Depart();
        else if (_motion == Motion.Idle) Recoil();
        // Fades from 1 to 0 in about 0.29 seconds, also during a flight, although the recoil shows
        // only while idle.
        _recoil = MathF.Max(0, _recoil - 3.5f * step);
        if (_motion != Motion.Away) Pose();
        DrawEngines();
    }

    private void Recoil()
    {
        _compression += 0.055f * _recoil;
        _throttle += 0.14f * _recoil;
        _bank -= 2.5f * _recoil * _recoilSide;
    }

    private void Depart()
    {
        // The node stands still while it crouches; the throttle rises from 0.24 to 0.72 before the
        // jump to 1.2 at launch.
        if (_age < WindUp)
        {
            var crouch = Ease.SmoothStep(_age / WindUp);
            (_bank, _compression, _throttle) = (-5 * crouch, 0.16f * crouch, 0.24f + 0.48f * crouch * crouch);
            return;
        }
        if (!_launched) KickDust(_from);
        _launched = true;
        var way = Math.Clamp((_age - WindUp) / Flight, 0, 1);
        // The square makes it speed up: after half of the flight time it has covered a quarter of
        // the way. The sine bends the path up to 0.5 units to the left and is zero at both ends.
        Node.Position2 = Vector2.Lerp(_from, _to, way * way) - new Vector2(0.5f * MathF.Sin(MathF.PI * way), 0);
        (_flightPose, _throttle, _bank) = (1, 1.2f, 22);
        if (way >= 1) Arrive(Motion.Away);
    }

    private void Return()
    {
        if (_age < ReturnFlight)
        {
            var way = _age / ReturnFlight;
            Node.Position2 = Vector2.Lerp(_from, _to, Ease.SmoothStep(way));
            (_flightPose, _bank, _throttle) = (1 - way, -16 * (1 - way), 0.5f + 0.7f * MathF.Sin(MathF.PI * way));
            return;
        }
        // Runs once, in the first frame after the flight. The landing callback comes here, about
        // 0.65 seconds before the task ends, because the springs still have to settle.
        if (!_landed)
        {
            _landed = true;
            Node.Position2 = _to;
            KickDust(_to);
            _onLand?.Invoke();
        }
        var settled = Math.Clamp((_age - ReturnFlight) / Settle, 0, 1);
        // A fading swing: 0.16 at touchdown, -0.04 halfway, which lifts the body above its rest,
        // and 0 at the end.
        _compression = 0.16f * (1 - settled) * (1 - settled) * MathF.Cos(MathF.Tau * settled);
        // Falls from 0.75 to 0.24, the throttle of hovering, so the change to Idle does not show.
        _throttle = 0.75f - 0.51f * Ease.SmoothStep(settled);
        if (settled >= 1) Arrive(Motion.Idle);
    }

    /// <summary>
    /// Sets the exact destination and hides only the body; the node stays active, so OnUpdate goes
    /// on and keeps telling the wash that the engines are off.
    /// </summary>
    private void Arrive(Motion then)
    {
        Node.Position2 = _to;
        _motion = then;
        _body.Active = then != Motion.Away;
        _arrival?.TrySetResult();
        _arrival = null;
    }

    private void KickDust(Vector2 at) => _wash.Kick(at with { Y = _groundY });

    private void Pose()
    {
        var bob = MathF.Sin(2 * _clock) * BodyAmplitude * 0.4f - _compression;
        _body.LocalPosition = new Vector3(0, bob, 0);
        _body.LocalRotation = _bank;
        foreach (var joint in _joints)
        {
            var side = joint.Rest.X < 0 ? -1 : 1;
            // Legs give back 65% of the body's sinking: at a compression of 0.16 the body drops by
            // 0.16, but the boots by only 0.056, which looks like bending knees.
            var lift = joint.Leg ? _compression * 0.65f + _flightPose * 0.09f : _compression * 0.1f;
            var swing = joint.Leg ? 5 * _flightPose + 28 * _compression : -12 * _flightPose - 32 * _compression;
            joint.Node.LocalPosition = joint.Rest + new Vector3(0, lift, 0);
            joint.Node.LocalRotation = joint.Turn + side * (swing + LimbAmplitude * MathF.Sin(_clock * LimbFrequency) * 0.12f);
        }
    }

    private void DrawEngines()
    {
        for (var i = 0; i < _engines.Count; i++)
        {
            var (flame, node) = (_engines[i], _engines[i].Node);
            if (_motion == Motion.Away)
            {
                // Power 0 leaves the last heated place in the wash, so the default position is not
                // used.
                _wash.Blow(i, default, 0);
                continue;
            }
            var flicker = 1 + 0.035f * MathF.Sin(28 * _clock + i);
            flame.Sprite = IcbmVfx.ExhaustFrame(_clock + 0.21f * i);
            node.LocalPosition = _feet[i].LocalPosition - new Vector3(0, 0.3f, 0);
            node.LocalScale = new Vector2(0.5f * (0.83f + 0.3f * _throttle), 0.75f * _throttle) * flicker;
            // The flame ends where it meets the ground, and heats it there.
            flame.Clip = new Area(-1000, _groundY, 2000, 2000);
            var (sin, cos) = MathF.SinCos(_bank * MathF.PI / 180);
            // The way to the ground along the leaning flame. At a bank of 22 degrees and one unit
            // above the ground it is about 1.08, and the hot spot lies 0.4 units to the side.
            var height = (node.Position2.Y - _groundY) / cos;
            // A flame that just touches the ground heats it fully; with a gap of one unit 28% is
            // lost. Below the ground the power is 0, and the throttle is capped because it reaches
            // 1.2 in flight while Blow expects at most 1.
            var reach = 1 - LostOnTheWay * Ease.SmoothStep(height - FlameLength * node.LocalScale.Y);
            _wash.Blow(i, node.Position2 - new Vector2(-sin, cos) * height, height < 0 ? 0 : reach * Math.Min(_throttle, 1));
        }
        _lights.MarkDirty();
    }

    private void FillLights(Mesh mesh)
    {
        const float pixel = 1f / Sprite.ArtPixelsPerUnit;
        mesh.Block(Vector2.Zero, pixel, 11, 5, (Color32)Steel);
        // The cores whiten with the throttle: 0.37 of the way to white when hovering, 0.85 in
        // flight.
        var light = (Color32)Color.Lerp(Amber, Color.White, 0.25f + 0.5f * _throttle);
        for (var i = -1; i <= 1; i++)
        {
            mesh.Block(new Vector2(i * 3 * pixel, 0), pixel, 2, 3, (Color32)Amber);
            mesh.Block(new Vector2(i * 3 * pixel, 0), pixel, 1, 2, light);
        }
    }
}
