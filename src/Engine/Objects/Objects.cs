/*
 * Holds the queues that a frame works through. A component that begins to run registers itself
 * here, waits for Start, and joins the update lists if its type overrides those hooks. Destroy
 * only queues its target, and BuryDoomed later runs the hooks of destruction. Start has to come
 * before Update in a frame, since Update does not check whether a component was started.
 */
namespace Engine;

/// <summary>The lists behind the frame: who starts, who updates, who is destroyed at its end.</summary>
internal static class Objects
{
    private static readonly List<Component> Starting = [];
    private static readonly UpdateList Updating = new(component => component.Update());
    private static readonly UpdateList LateUpdating = new(component => component.LateUpdate());
    private static readonly List<Component> DoomedComponents = [];
    private static readonly List<Node> DoomedNodes = [];
    private static int _lastId;

    public static int NextId() => ++_lastId;

    public static void Register(Component component)
    {
        if (component.Started) return;
        // Queued even when already listed: a component switched off before its start was skipped
        // there, and needs another chance once it is on again. Listed keeps it from being updated
        // twice.
        Starting.Add(component);
        if (component.Listed) return;
        component.Listed = true;
        if (component.Hooks.Updates) Updating.Add(component);
        if (component.Hooks.LateUpdates) LateUpdating.Add(component);
    }

    /// <summary>Starts everything new, and what that adds in turn.</summary>
    public static void Start()
    {
        // Counts by index because the hooks may add to the list while it runs.
        for (var i = 0; i < Starting.Count; i++) Starting[i].Start();
        Starting.Clear();
    }

    public static void Update() => Updating.Run();

    public static void LateUpdate() => LateUpdating.Run();

    public static void Doom(Component component) => DoomedComponents.Add(component);

    public static void Doom(Node node) => DoomedNodes.Add(node);

    /// <summary>Carries out every destruction asked for, those asked for by the hooks of destruction included.</summary>
    public static void BuryDoomed()
    {
        for (var i = 0; i < DoomedComponents.Count; i++) DoomedComponents[i].Node.Bury(DoomedComponents[i]);
        DoomedComponents.Clear();
        // A node may be doomed along with its parent; whichever call comes second finds its
        // children and components already cleared.
        for (var i = 0; i < DoomedNodes.Count; i++) DoomedNodes[i].Bury();
        DoomedNodes.Clear();
    }

    public static void Forget(Component component)
    {
        if (!component.Listed) return;
        // Only raises a flag, since removing an entry here could shift the list under a running
        // loop. Until it is removed, its IsGone makes the update calls return at once.
        if (component.Hooks.Updates) Updating.HasGone = true;
        if (component.Hooks.LateUpdates) LateUpdating.HasGone = true;
    }

    /// <summary>
    /// Drops the entries without running any hooks. Ids go on counting, so they stay unique across
    /// resets.
    /// </summary>
    public static void Reset()
    {
        Component.ForgetListeners();
        Starting.Clear();
        Updating.Clear();
        LateUpdating.Clear();
        DoomedComponents.Clear();
        DoomedNodes.Clear();
    }

    /// <summary>Components in the order of their <see cref="UpdateOrderAttribute"/>, then of their age.</summary>
    private sealed class UpdateList(Action<Component> call)
    {
        private readonly List<Component> _members = [];
        private readonly List<Component> _arrivals = [];

        public bool HasGone { get; set; }

        public void Add(Component component) => _arrivals.Add(component);

        public void Run()
        {
            if (HasGone)
            {
                _members.RemoveAll(component => component.IsGone);
                HasGone = false;
            }
            foreach (var component in _arrivals)
            {
                // Walks back past higher orders only, so equals keep their order of arrival: a new
                // 0 in 0, 0, 5 lands at index 2.
                var at = _members.Count;
                while (at > 0 && _members[at - 1].Hooks.Order > component.Hooks.Order) at--;
                _members.Insert(at, component);
            }
            _arrivals.Clear();
            // Components registered by these calls wait in _arrivals until the next run, so
            // _members does not grow meanwhile.
            for (var i = 0; i < _members.Count; i++) call(_members[i]);
        }

        public void Clear()
        {
            _members.Clear();
            _arrivals.Clear();
        }
    }
}
