using Atelier.Sound;
using Xunit;

namespace Atelier.Tests;

public sealed class ScoreTests
{
    private static Score Read(string bars, string settings = "") => Score.Read($"""
        tempo 60
        key a minor
        form v
        chords v | Am | G7 E |
        track line lute
          low a2
          {settings}
          v {bars}
        """, "test");

    private static string Play(Score score) => string.Join(' ', score.NotesOf(score.Tracks[0]).Select(note => $"{note.Beat:0.##}:{Pitch.Name(note.Pitch)}/{note.Length:0.##}"));

    [Theory]
    [InlineData("| 4: a4 8: b4 c5 2: d5 | 1: - |", "0:a4/1 1:b4/0.5 1.5:c5/0.5 2:d5/2")]
    [InlineData("| 4.: a4 8: ~ 2: - | 8t: f#4 g4 a4 4: - 2: - |", "0:a4/2 4:f#4/0.33 4.33:g4/0.33 4.67:a4/0.33")]
    [InlineData("| 4: 1 3 5 > | 4: 1 7 1 8 |", "0:a2/1 1:c3/1 2:e3/1 3:a3/1 4:g3/1 5:f4/1 6:e3/1 7:e4/1")]
    [InlineData("| 4: l m h H | 2: * l |", "0:a2/1 1:c3/1 2:e3/1 3:a3/1 4:b2/2 4:f3/2 4:g3/2 6:b2/2")]
    public void Bars_are_read_as_a_musician_would(string bars, string notes) => Assert.Equal(notes, Play(Read(bars)));

    [Fact]
    public void A_wrong_bar_is_named()
    {
        var error = Assert.Throws<FormatException>(() => Play(Read("| 4: a4 a4 a4 a4 | 4: a4 a4 a4 |")));
        Assert.Contains("line, v, bar 2 lasts 3 beats instead of 4", error.Message);
        Assert.Contains("test, line 7", Assert.Throws<FormatException>(() => Read("| 1: - |", "loud 3")).Message);
    }

    /// <summary>A battle changes between parts at any moment, so every tune must fit the chords that all of them share.</summary>
    [Fact]
    public void Every_piece_can_be_played_and_its_tune_fits_its_chords()
    {
        foreach (var name in SoundStudio.Names.Where(name => !name.Contains('/')))
        {
            var score = SoundStudio.ReadScore(name);
            Assert.InRange(score.Samples / (double)Synth.Rate, 55, 120);
            foreach (var track in score.Tracks) Assert.All(score.NotesOf(track), note => Assert.InRange(note.Pitch, 28, 100));

            var strong = score.NotesOf(score.Tracks.First(track => track.Name == "tune")).Where(note => note.Beat % score.BarLength < 0.01 && note.Length >= 0.5).ToList();
            Assert.True(strong.Count(note => score.ChordAt(note.Beat).Holds(note.Pitch)) >= 0.9 * strong.Count, name);
        }
    }
}
