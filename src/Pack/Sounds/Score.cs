using System.Globalization;

namespace Brimoth.Pack;

/// <summary>
/// A piece of music or an effect as text; content/README.md has the format. Times are seconds. Chords make the parts short:
/// a digit is a step of the bar's own scale from the root of its chord, a letter an absolute note.
/// </summary>
internal sealed class Score
{
    private const int DefaultOctave = 4;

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

    private readonly List<Section> _sections = [new Section("", null)];
    private (int Line, string[] Names) _order = (0, []);
    private float _step = .25f;
    private float _swing;
    private int _bar = 8;

    public bool Loops { get; private set; }

    /// <summary>Against other music, or other effects.</summary>
    public float Volume { get; private set; } = 1;

    /// <summary>How many files it becomes, each a little different. Only slides differ.</summary>
    public int Takes { get; private set; } = 1;

    /// <summary>Of all bars; sounds may ring on behind it.</summary>
    public float Seconds { get; private set; }

    public List<Note> Notes { get; } = [];

    /// <summary>Sliding tones and bursts of noise.</summary>
    public List<Slide> Slides { get; } = [];

    public static Score Read(string text)
    {
        var (score, line) = (new Score(), 0);
        foreach (var raw in text.Split('\n'))
        {
            line++;

            // The "#" of a sharp note is inside a word; that of a comment follows a blank.
            var comment = raw.StartsWith('#') ? 0 : raw.IndexOf(" #", StringComparison.Ordinal);
            var words = (comment < 0 ? raw : raw[..comment]).Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length > 0)
            {
                At(line, () => score.Read(line, words));
            }
        }

        var steps = 0;
        foreach (var name in score._order.Names.DefaultIfEmpty(""))
        {
            At(score._order.Line, () => steps += score.Play(score.Find(name), steps));
        }

        score.Seconds = Math.Max(steps * score._step, score.Slides.Count == 0 ? 0 : score.Slides.Max(s => s.Start + s.Seconds));
        return score;
    }

    /// <summary>Faults carry their line.</summary>
    private static void At(int line, Action work)
    {
        try
        {
            work();
        }
        catch (Exception e) when (e is FormatException or IndexOutOfRangeException or KeyNotFoundException)
        {
            throw new ScoreException(line, e.Message);
        }
    }

    private void Read(int line, string[] words)
    {
        switch (words[0])
        {
            case "tempo":
                _step = 30 / Number(words[1]);
                break;
            case "swing":
                _swing = Number(words[1]);
                break;
            case "bar":
                _bar = (int)Number(words[1]);
                break;
            case "volume":
                Volume = Number(words[1]);
                break;
            case "takes":
                Takes = (int)Number(words[1]);
                break;
            case "loop":
                Loops = true;
                break;
            case "play":
                _order = (line, words[1..]);
                break;
            case "section":
                _sections.Add(new Section(words[1], words.Length > 3 && words[2] == "like" ? Find(words[3]) : _sections[0]));
                break;
            case "up":
                _sections[^1].Up = (int)Number(words[1]);
                break;
            case "chords":
                _sections[^1].Chords.AddRange(words.Skip(1).Where(w => w != "|").Select(Chord.Read));
                break;
            case "slide":
                var pitch = words[2].Split('>');
                Slides.Add(new Slide(words[1], Number(pitch[0]), Number(pitch[^1]), Number(words[3]), Number(words[4]), Number(words[5])));
                break;
            default:
                _sections[^1].Parts.Add(ReadPart(line, words));
                break;
        }
    }

    /// <summary>"harp .3 3 : 1 5 8": instrument, volume, maybe the octave, then the steps.</summary>
    private Part ReadPart(int line, string[] words)
    {
        var colon = Array.IndexOf(words, ":");
        if (colon < 2 || !Instruments.Has(words[0]))
        {
            throw new FormatException($"\"{words[0]}\" is no instrument");
        }

        var octave = colon > 2 ? (int)Number(words[2]) : DefaultOctave;
        string[] steps = [.. Bars(words[(colon + 1)..])];
        return steps.Length > 0
            ? new Part(line, words[0], Number(words[1]), octave, steps)
            : throw new FormatException("the part has no steps");
    }

    /// <summary>What stands between two bar lines must fill its bars: a missing word would shift all that follows.</summary>
    private IEnumerable<string> Bars(string[] words)
    {
        var barLines = words.Count(w => w == "|");
        for (var (i, steps) = (0, 0); i < words.Length; i++)
        {
            steps = words[i] == "|" ? 0 : steps + 1;
            if (barLines > 0 && steps % _bar > 0 && (i + 1 == words.Length || words[i + 1] == "|"))
            {
                throw new FormatException($"the bar that ends with \"{words[i]}\" has {steps} steps, not {_bar}");
            }
        }

        return words.Where(w => w != "|");
    }

    private Section Find(string name) =>
        _sections.Find(s => s.Name == name) ?? throw new FormatException($"there is no section \"{name}\"");

    /// <summary>How many steps it takes.</summary>
    private int Play(Section section, int first)
    {
        var (chords, parts) = (section.AllChords, section.AllParts.ToList());
        var steps = Math.Max(chords.Count * _bar, parts.Count == 0 ? 0 : parts.Max(p => p.Steps.Length));
        foreach (var part in parts)
        {
            At(part.Line, () => Play(part, chords, section.Up, first, steps));
        }

        return steps;
    }

    /// <summary>A part that is shorter than its section begins again. "-" holds the note before, "." is a rest.</summary>
    private void Play(Part part, List<Chord> chords, int up, int first, int steps)
    {
        for (var i = 0; i < steps; i++)
        {
            var word = part.Steps[i % part.Steps.Length];
            if (word is "." or "-")
            {
                continue;
            }

            var length = 1;
            while (i + length < steps && part.Steps[(i + length) % part.Steps.Length] == "-")
            {
                length++;
            }

            // Humanised: the downbeat is accented, and no note is exactly on time.
            var random = new Random(((first + i) * 31) + part.Line);
            var weight = i % _bar == 0 ? 1.1f : i % 2 == 0 ? 1 : .88f;
            var late = (i % 2 * _swing * _step) + (random.NextSingle() * .008f);
            var chord = chords.Count == 0 ? null : chords[i / _bar % chords.Count];
            foreach (var key in word == "c" ? CloseVoicing(chord, part.Octave) : word.Split('+').Select(t => Key(t, part.Octave, chord)))
            {
                Notes.Add(new Note(part.Voice, key == 0 ? 0 : Frequency(key + up), ((first + i) * _step) + late,
                    length * _step, part.Volume * weight * (.94f + (random.NextSingle() * .12f))));
            }
        }
    }

    /// <summary>Keys are MIDI numbers: 69 is the A of 440 Hz.</summary>
    private static float Frequency(int key) => 440 * MathF.Pow(2, (key - 69) / 12f);

    /// <summary>
    /// All tones of the chord within one octave: so voices hardly move from one chord to the next. Beside a major seventh the root
    /// would grate: it is left to the bass.
    /// </summary>
    private static IEnumerable<int> CloseVoicing(Chord? chord, int octave)
    {
        var low = (12 * (octave + 1)) + 5;
        return (chord ?? throw new FormatException("\"c\" needs chords")).Upper.Select(t => low + ((t - low + 1200) % 12));
    }

    private static int Key(string tone, int octave, Chord? chord)
    {
        if (tone == "x")
        {
            return 0;
        }

        if (char.IsDigit(tone[0]))
        {
            var degree = int.Parse(tone, CultureInfo.InvariantCulture) - 1;
            var (root, scale) = chord is null ? throw new FormatException("steps need chords") : (chord.Root, chord.Scale);
            return (12 * (octave + 1)) + root + scale[degree % 7] + (12 * (degree / 7));
        }

        var sharp = tone.Contains('#') ? 1 : tone.Contains('b') ? -1 : 0;
        return (12 * (tone[^1] - '0' + 1)) + Letters[tone[0]] + sharp;
    }

    private static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>"F", "Am", "Bb7", "C#m7", "CM7": a scale on that root, and the tones of the chord.</summary>
    private sealed record Chord(int Root, int[] Scale, bool HasSeventh)
    {
        public IEnumerable<int> Tones => Enumerable.Range(0, HasSeventh ? 4 : 3).Select(third => Root + Scale[2 * third]);

        public IEnumerable<int> Upper => HasSeventh && Scale[6] == 11 ? Tones.Skip(1) : Tones;

        public static Chord Read(string name)
        {
            var sign = name.Length > 1 && name[1] is '#' or 'b' ? 1 : 0;
            var root = Letters[name[0]] + (name.Contains('#') ? 1 : sign > 0 ? -1 : 0);
            int[] scale = name[(1 + sign)..] switch
            {
                "" or "M7" => [0, 2, 4, 5, 7, 9, 11],
                "7" => [0, 2, 4, 5, 7, 9, 10],
                "m" or "m7" => [0, 2, 3, 5, 7, 8, 10],
                _ => throw new FormatException($"\"{name}\" is no chord"),
            };
            return new Chord(root, scale, name.EndsWith('7'));
        }
    }

    private sealed record Part(int Line, string Voice, float Volume, int Octave, string[] Steps);

    /// <summary>Takes from the other section the chords, if it has none, and the instruments that it does not name itself.</summary>
    private sealed record Section(string Name, Section? Like)
    {
        /// <summary>The transposition in semitones.</summary>
        public int Up { get; set; }

        public List<Chord> Chords { get; } = [];

        public List<Part> Parts { get; } = [];

        public List<Chord> AllChords => Chords.Count > 0 || Like is null ? Chords : Like.AllChords;

        public IEnumerable<Part> AllParts =>
            Like is null ? Parts : Parts.Concat(Like.AllParts.Where(p => !Parts.Exists(mine => mine.Voice == p.Voice)));
    }
}

internal readonly record struct Note(string Voice, float Frequency, float Start, float Seconds, float Volume);

/// <summary>"sine", "soft", "noise" or "air", which is noise without its lows, from one pitch to another.</summary>
internal readonly record struct Slide(string Wave, float From, float To, float Start, float Seconds, float Volume)
{
    /// <summary>As another blow of the same kind would sound.</summary>
    public Slide Vary(Random random)
    {
        var pitch = Near(random, 0.16f);
        return this with
        {
            From = From * pitch,
            To = To * pitch * Near(random, 0.1f),
            Seconds = Seconds * Near(random, 0.25f),
            Volume = Volume * Near(random, 0.25f),
        };
    }

    private static float Near(Random random, float range) => 1 + (range * ((2 * random.NextSingle()) - 1));
}
