using System.Globalization;

namespace Brimoth.Pack;

/// <summary>
/// A piece of music or an effect as text; content/README.md has the format. Times are seconds. Chords make the parts short:
/// a digit is a step of the bar's own scale from the root of its chord, a letter an absolute note.
/// </summary>
internal sealed class Score
{
    private static readonly Dictionary<char, int> Letters = new()
    {
        ['C'] = 0,
        ['D'] = 2,
        ['E'] = 4,
        ['F'] = 5,
        ['G'] = 7,
        ['A'] = 9,
        ['B'] = 11,
    };

    private readonly List<(int Root, int[] Steps)> _chords = [];
    private float _step = .25f;
    private int _bar = 8;

    public bool Loops { get; private set; }

    /// <summary>Of all bars; sounds may ring on behind it.</summary>
    public float Seconds { get; private set; }

    public List<Note> Notes { get; } = [];

    /// <summary>Sliding tones and bursts of noise.</summary>
    public List<Slide> Slides { get; } = [];

    public static Score Read(string text)
    {
        var score = new Score();
        var (line, parts) = (0, new List<(int Line, string Voice, float Volume, int Octave, string[] Steps)>());
        foreach (var raw in text.Split('\n'))
        {
            line++;
            // A sharp note has its sign in the word, a remark after a blank.
            var remark = raw.StartsWith('#') ? 0 : raw.IndexOf(" #", StringComparison.Ordinal);
            var words = (remark < 0 ? raw : raw[..remark]).Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0)
            {
                continue;
            }

            try
            {
                switch (words[0])
                {
                    case "tempo":
                        score._step = 30 / Number(words[1]);
                        break;
                    case "bar":
                        score._bar = (int)Number(words[1]);
                        break;
                    case "loop":
                        score.Loops = true;
                        break;
                    case "chords":
                        score._chords.AddRange(words.Skip(1).Where(w => w != "|").Select(Chord));
                        break;
                    case "slide":
                        var pitch = words[2].Split('>');
                        score.Slides.Add(new Slide(words[1], Number(pitch[0]), Number(pitch[^1]), Number(words[3]),
                            Number(words[4]), Number(words[5])));
                        break;
                    default:
                        var colon = Array.IndexOf(words, ":");
                        if (colon < 2 || !Synthesiser.Has(words[0]))
                        {
                            throw new FormatException($"\"{words[0]}\" is no instrument");
                        }

                        parts.Add((line, words[0], Number(words[1]), colon > 2 ? (int)Number(words[2]) : 4,
                            [.. words.Skip(colon + 1).Where(w => w != "|")]));
                        break;
                }
            }
            catch (Exception e) when (e is FormatException or IndexOutOfRangeException or KeyNotFoundException)
            {
                throw new FormatException($"{line}: {e.Message}");
            }
        }

        var steps = Math.Max(score._chords.Count * score._bar, parts.Count == 0 ? 0 : parts.Max(p => p.Steps.Length));
        score.Seconds = Math.Max(steps * score._step, score.Slides.Count == 0 ? 0 : score.Slides.Max(s => s.Start + s.Seconds));
        foreach (var part in parts)
        {
            try
            {
                score.Play(part.Voice, part.Volume, part.Octave, part.Steps, steps);
            }
            catch (Exception e) when (e is FormatException or KeyNotFoundException)
            {
                throw new FormatException($"{part.Line}: {e.Message}");
            }
        }

        return score;
    }

    /// <summary>A part that is shorter than the piece begins again. "-" holds the note before, "." is a rest.</summary>
    private void Play(string voice, float volume, int octave, string[] part, int steps)
    {
        for (var i = 0; i < steps; i++)
        {
            var word = part[i % part.Length];
            if (word is "." or "-")
            {
                continue;
            }

            var length = 1;
            while (i + length < steps && part[(i + length) % part.Length] == "-")
            {
                length++;
            }

            foreach (var tone in word.Split('+'))
            {
                Notes.Add(new Note(voice, Frequency(tone, octave, i), i * _step, length * _step, volume));
            }
        }
    }

    private float Frequency(string tone, int octave, int step)
    {
        if (tone == "x")
        {
            return 0;
        }

        int key;
        if (char.IsDigit(tone[0]))
        {
            var (root, scale) = _chords[step / _bar % _chords.Count];
            var degree = int.Parse(tone, CultureInfo.InvariantCulture) - 1;
            key = (12 * (octave + 1)) + root + scale[degree % 7] + (12 * (degree / 7));
        }
        else
        {
            var sharp = tone.Contains('#') ? 1 : tone.Contains('b') ? -1 : 0;
            key = (12 * (tone[^1] - '0' + 1)) + Letters[tone[0]] + sharp;
        }

        return 440 * MathF.Pow(2, (key - 69) / 12f);
    }

    /// <summary>"F", "Am", "Bb", "C#m": a major or minor scale on that root.</summary>
    private static (int Root, int[] Steps) Chord(string name)
    {
        var root = Letters[name[0]] + (name.Contains('#') ? 1 : name.AsSpan(1).Contains('b') ? -1 : 0);
        return (root, name.EndsWith('m') ? [0, 2, 3, 5, 7, 8, 10] : [0, 2, 4, 5, 7, 9, 11]);
    }

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}

internal readonly record struct Note(string Voice, float Frequency, float Start, float Seconds, float Volume);

/// <summary>"sine", "soft" or "noise" from one pitch to another.</summary>
internal readonly record struct Slide(string Wave, float From, float To, float Start, float Seconds, float Volume);
