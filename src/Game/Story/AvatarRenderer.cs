using Engine;

namespace Game;

/// <summary>A character's portrait: a wall, and before it the person with one face at a time.</summary>
public sealed class AvatarRenderer : Component
{
    /// <summary>Scripts name feelings more freely than the painter did.</summary>
    private static readonly Dictionary<string, string> Moods = new()
    {
        ["default"] = "default", ["neutral"] = "default", ["chill"] = "default",
        ["annoyed"] = "annoyed", ["angry"] = "annoyed", ["attentive"] = "annoyed",
        ["shocked"] = "shocked", ["surprised"] = "shocked", ["sweat"] = "shocked", ["sideeye"] = "shocked", ["scared2"] = "shocked",
        ["terrified"] = "terrified", ["scared"] = "terrified",
        ["happy"] = "happy", ["grinning"] = "happy",
        ["shy"] = "shy", ["shy1"] = "shy", ["shy2"] = "shy2", ["shy3"] = "shy3",
        ["fan1"] = "fanopen", ["fan2"] = "fanclosed",
        ["thoughtful"] = "thoughtful", ["firm1"] = "firm", ["firm2"] = "fingerguns", ["tired"] = "tired",
        ["confused"] = "confused", ["disappointed"] = "disappointed", ["grandiose"] = "grandiose",
    };

    private string _folder = "";
    private Image _face = null!;

    public Character character { get; private init; }

    /// <summary>The picture that is shown.</summary>
    public Sprite? CurrentFace => _face.Sprite;

    /// <summary>Fills <paramref name="frame"/> with the portrait; none for who has no face.</summary>
    public static AvatarRenderer? Create(Character character, Node frame)
    {
        if (Characters.Avatar(character) is not { } folder) return null;
        var wall = frame.AddImage("Avatar", Resources.Sprite($"{folder}/wall"));
        wall.Rect.Pin(Alignment.Top);
        var face = wall.Node.AddImage("Face", Resources.Sprite($"{folder}/default"));
        face.Rect.Fill();
        wall.TakesHits = face.TakesHits = false;
        return wall.Node.Add(new AvatarRenderer { character = character, _folder = folder, _face = face });
    }

    /// <summary>Leaves only the outline of the person.</summary>
    public void SetShadow(bool shadow) => _face.Color = shadow ? Color.Black : Color.White;

    public static bool Knows(string emote) => Moods.ContainsKey(emote.ToLowerInvariant());

    public void Default() => _face.Sprite = Resources.Sprite($"{_folder}/default");

    /// <summary>Shows a feeling by name. What a character has no face for leaves them as they are.</summary>
    public void SetEmote(string? emote)
    {
        Logging.Info($"Requested avatar emote: {emote}");
        if (emote == null)
        {
            Default();
            return;
        }
        if (!Moods.TryGetValue(emote.ToLowerInvariant(), out var mood)) Log.Warning($"Unknown emotion: {emote}");
        else if (Resources.Exists($"{_folder}/{mood}.png")) _face.Sprite = Resources.Sprite($"{_folder}/{mood}");
    }
}
