/*
 * Reads short sounds from text and has a band play them. A line without indent opens an effect,
 * and the indented lines below it set its room and fade or add notes to it. The loudness is only
 * carried along here; playing does not apply it.
 */
namespace Atelier.Sound;

/// <summary>A short sound: a handful of notes in seconds, written one to a line in <c>Effects.txt</c>.</summary>
internal sealed class Effect(string folder, string name, double loudness)
{
    private readonly List<(string Patch, double At, double Length, int Pitch, float Volume)> _notes = [];

    public string Folder { get; } = folder;
    public string Name { get; } = name;

    /// <summary>Of its loudest tenth of a second.</summary>
    public double Loudness { get; } = loudness;

    /// <summary>
    /// The share of the dry sound that is sent into the room.
    /// </summary>
    public float Room { get; private set; } = 0.2f;

    /// <summary>Seconds over which the end dies away.</summary>
    public float Fade { get; private set; } = 0.01f;

    public static List<Effect> ReadAll(string text)
    {
        var effects = new List<Effect>();
        foreach (var (number, indented, words) in TextLines.Of(text))
        {
            try
            {
                if (!indented) effects.Add(new Effect(words[0], words[1], TextLines.Number(words[2])));
                else if (words[0] == "room") effects[^1].Room = TextLines.Number(words[1]);
                else if (words[0] == "fade") effects[^1].Fade = TextLines.Number(words[1]);
                else
                {
                    // "c4+e4" becomes two notes with the same time, length and volume. A missing
                    // volume means 0 dB, a strength of 1.
                    foreach (var pitch in words[3].Split('+'))
                    {
                        effects[^1]._notes.Add((words[0], TextLines.Number(words[1]), TextLines.Number(words[2]), Pitch.Parse(pitch), words.Length > 4 ? TextLines.Number(words[4]) : 0));
                    }
                }
            }
            catch (Exception error) when (error is FormatException or ArgumentException or IndexOutOfRangeException)
            {
                // Also reached by an indented line before the first effect, since the empty list
                // has no last element.
                throw new FormatException($"Effects.txt, line {number}: {error.Message}");
            }
        }
        return effects;
    }

    /// <summary>
    /// Instrument names are looked up only now, so an unknown one passes the reading and throws
    /// here.
    /// </summary>
    public float[] Play(Band band) => band.Play(_notes, Room, Fade);
}
