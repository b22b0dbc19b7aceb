using Engine;
using Newtonsoft.Json;

namespace Game.Ascension;

/// <summary>A running battle as text. A figure is written once and referred to from then on, so that every list gets the same one back.</summary>
public static partial class AscensionSave
{
    public static readonly JsonSerializerSettings SnapshotSettings = new()
    {
        PreserveReferencesHandling = PreserveReferencesHandling.Objects,
        ReferenceLoopHandling = ReferenceLoopHandling.Serialize,
        ObjectCreationHandling = ObjectCreationHandling.Replace,
    };

    public static string Snapshot(GameState state) => JsonConvert.SerializeObject(state, SnapshotSettings);

    public static GameState Restore(string json) =>
        JsonConvert.DeserializeObject<GameState>(json, SnapshotSettings) ?? throw new JsonSerializationException("The battle's snapshot is empty.");

    /// <summary>The state of chance beside a battle: {"s0":…,"s1":…,"s2":…,"s3":…}.</summary>
    public static string WriteChance(DiceState state) => JsonConvert.SerializeObject(new { s0 = state.S0, s1 = state.S1, s2 = state.S2, s3 = state.S3 });

    public static DiceState? ReadChance(string? json) =>
        string.IsNullOrEmpty(json) ? null : JsonConvert.DeserializeAnonymousType(json, new { s0 = 0, s1 = 0, s2 = 0, s3 = 0 }) is { } state
            ? new DiceState(state.s0, state.s1, state.s2, state.s3)
            : null;
}
