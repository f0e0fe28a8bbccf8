namespace Brimoth.Engine;

/// <summary>
/// Font files in one; glyphs missing in the first come from the next, then from the machine's own fonts, where
/// <see cref="AppOptions.MachineFonts"/> allows it.
/// </summary>
public sealed class Font(string name, IReadOnlyList<byte[]> files, IReadOnlyList<string>? machineFaces = null)
{
    private readonly HashSet<int> _searchedScripts = [];
    private List<FontFace>? _faces;

    public string Name { get; } = name;

    public IReadOnlyList<byte[]> Files { get; } = files;

    /// <summary>Names of faces to look for on the machine, the most wanted first.</summary>
    public IReadOnlyList<string> MachineFaces { get; } = machineFaces ?? [];

    internal List<FontFace> Faces => _faces ??= [.. Files.Select(f => new FontFace(f))];

    private static bool UsesMachineFonts => App.IsRunning && App.Current.Options.MachineFonts;

    /// <summary>True when the font's own files hold the letter.</summary>
    public bool Has(char letter) => Faces.Exists(f => f.Glyph(letter) != 0);

    /// <summary>True when a text may have the letter, be it with a font of the machine: whether to offer a language.</summary>
    public bool CanShow(char letter) =>
        Has(letter) || (UsesMachineFonts && MachineFonts.Find(MachineFaces, letter) is not null);

    /// <summary>The first face that holds the letter; the first of all shows its empty box.</summary>
    internal FontFace? FaceFor(int codepoint, out int glyph)
    {
        glyph = 0;
        foreach (var face in Faces)
        {
            glyph = face.Glyph(codepoint);
            if (glyph != 0)
            {
                return face;
            }
        }

        return AddMachineFace(codepoint) ? FaceFor(codepoint, out glyph) : Faces.FirstOrDefault();
    }

    /// <summary>The fonts of the machine are searched in the background; texts are laid out again when they are there.</summary>
    /// <returns>True when a face was added at once.</returns>
    private bool AddMachineFace(int codepoint)
    {
        if (MachineFaces.Count == 0 || !UsesMachineFonts || !_searchedScripts.Add(MachineFonts.ScriptOf(codepoint)))
        {
            return false;
        }

        var app = App.Current;
        if (app.Options.WaitsForFonts)
        {
            var found = MachineFonts.FindShared(MachineFaces, codepoint);
            Faces.AddRange(found is null ? [] : [found]);
            return found is not null;
        }

        Task.Run(() =>
        {
            if (MachineFonts.Find(MachineFaces, codepoint) is { } face)
            {
                app.Post(() =>
                {
                    Faces.Add(face);
                    app.Glyphs.FontsChanged();
                });
            }
            else
            {
                app.Log.Warn($"No font of the machine has the letter U+{codepoint:X4}.");
            }
        });
        return false;
    }
}
