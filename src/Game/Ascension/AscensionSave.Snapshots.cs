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
}
