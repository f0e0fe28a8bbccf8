/*
 * Builds NOTICES.txt for a published folder from its .deps.json files and the restored packages on
 * disk. Write gathers the package names, makes a Library of each from its .nuspec, and appends a
 * list of titles, then the text of each distinct license, then the notice files that the packages
 * bring. License texts are resources of this assembly. A package without a known license, or a
 * license without a resource, throws before the file is written, so a half-finished one isn't left
 * behind.
 */
using System.Text;
using System.Text.Json;
using System.Xml.Linq;

namespace Brimoth.Pack;

/// <summary>Writes who made the libraries and fonts of a published folder, and the licenses that these are under.</summary>
internal static class Notices
{
    private const string PublicDomain = "public domain";

    /// <summary>What these packages don't say themselves.</summary>
    private static readonly Dictionary<string, string> Unstated = new()
    {
        ["MonoGame.Library.OpenAL"] = "LGPL-2.0-or-later",
        ["StbImageWriteSharp"] = PublicDomain,
        ["StbTrueTypeSharp"] = PublicDomain,
    };

    /// <param name="folder">It holds a .deps.json of each program.</param>
    /// <param name="packages">The folder where restored packages lie.</param>
    public static void Write(string folder, string packages)
    {
        var fonts = ListPackages(Path.Combine(AppContext.BaseDirectory, "Brimoth.Pack.deps.json")).Where(static p => p.Contains(".fonts."));
        // ListPackages gives lower-case names, so Distinct leaves one entry for a package that
        // several programs use. Each "name/version" is also the path of the package below the
        // packages folder. ToArray makes the Library objects once, though they are gone through
        // three times below.
        var libraries = Directory.GetFiles(folder, "*.deps.json").SelectMany(ListPackages).Concat(fonts).Distinct()
            .Order(StringComparer.OrdinalIgnoreCase).Select(p => new Library(Path.Combine(packages, p))).ToArray();
        var text = new StringBuilder("Brimoth contains these libraries and fonts. Their licenses follow.\n\n");
        foreach (var library in libraries)
        {
            text.Append(library.Title).Append(": ").Append(library.License).Append('\n');
        }

        // Public domain has no text to add, and a license that lies in a package comes with its
        // notices below.
        foreach (var license in libraries.Select(l => l.License).Where(l => l is not (PublicDomain or Library.InFile)).Distinct())
        {
            AddText(license, ReadLicense(license));
        }

        // Many packages of one owner bring the same file.
        foreach (var notice in libraries.SelectMany(l => l.Notices, (library, file) => (library.Title, Text: File.ReadAllText(file)))
            .GroupBy(n => n.Text, n => n.Title))
        {
            // The key is the whole text of the file, so equal files make one section, headed by
            // the title of each package on a line of its own.
            AddText(string.Join('\n', notice), notice.Key);
        }

        File.WriteAllText(Path.Combine(folder, "NOTICES.txt"), text.ToString());

        void AddText(string title, string body) =>
            text.Append('\n').Append('=', 80).Append('\n').Append(title).Append("\n\n").Append(body.ReplaceLineEndings("\n").Trim()).Append('\n');
    }

    /// <summary>As "name/version", the runtime's own among them, where the folder brings it along.</summary>
    private static IEnumerable<string> ListPackages(string depsFile)
    {
        // Such an entry has this prefix before the package's name, which the folder on disk lacks:
        // "runtimepack.Some.Name/1.0" becomes "some.name/1.0".
        const string runtime = "runtimepack.";
        using var deps = JsonDocument.Parse(File.ReadAllText(depsFile));
        // ToArray is needed: the document is disposed of on return, and a lazy query would read it
        // afterwards. Lower case is how NuGet names its package folders, which matters where the
        // file system tells case apart.
        return deps.RootElement.GetProperty("libraries").EnumerateObject()
            .Where(l => l.Value.GetProperty("type").GetString() is "package" or "runtimepack")
            .Select(l => l.Name.StartsWith(runtime, StringComparison.Ordinal) ? l.Name[runtime.Length..] : l.Name)
            .Select(n => n.ToLowerInvariant()).ToArray();
    }

    private static string ReadLicense(string name)
    {
        using var text = typeof(Notices).Assembly.GetManifestResourceStream($"Licenses/{name}")
            ?? throw new InvalidDataException($"Licenses/{name}.txt is missing, which a library is under.");
        return new StreamReader(text).ReadToEnd();
    }

    private sealed class Library
    {
        public const string InFile = "see below";

        public Library(string folder)
        {
            // Fields are found by local name, since the XML namespace differs between .nuspec
            // files. Single throws unless the folder has exactly one.
            var metadata = XDocument.Load(Directory.GetFiles(folder, "*.nuspec").Single()).Root!.Elements().First();
            var name = Read("id");
            Title = $"{name} {Read("version")}, {(Read("copyright") is { Length: > 0 } owner ? owner : $"© {Read("authors")}")}";
            Notices = [.. Directory.GetFiles(folder).Where(IsNotice)];
            var license = metadata.Elements().FirstOrDefault(e => e.Name.LocalName == "license");
            // Unstated goes before what the package says. Its keys must be spelled as the id in
            // the .nuspec, not as the lower-case folder.
            License = Unstated.GetValueOrDefault(name)
                ?? (license is null ? throw new InvalidDataException($"{name} states no license: add what it is under to {nameof(Unstated)}.")
                : license.Attribute("type")?.Value == "file" ? InFile

                // "Unlicense OR MIT"
                : license.Value.Split(" OR ")[^1]);

            string Read(string field) => metadata.Elements().FirstOrDefault(e => e.Name.LocalName == field)?.Value ?? "";
        }

        public string Title { get; }

        public string License { get; }

        public string[] Notices { get; }

        private static bool IsNotice(string file) =>
            Path.GetFileName(file).StartsWith("LICENSE", StringComparison.OrdinalIgnoreCase)
            || Path.GetFileName(file).StartsWith("THIRD-PARTY-NOTICES", StringComparison.OrdinalIgnoreCase);
    }
}
