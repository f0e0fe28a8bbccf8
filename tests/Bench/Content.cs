namespace Brimoth.Bench;

/// <summary>What the content builder wrote.</summary>
public static class Content
{
    /// <summary>artifacts/content/, beside the build folder that this program runs from.</summary>
    public static string Folder { get; } = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../../content"));

    /// <summary>The program that players start.</summary>
    public static string Game { get; } = Path.GetFullPath(Path.Combine(AppContext.BaseDirectory, "../../Play/ready/Brimoth.Desktop.dll"));

    public static string File(string name) => Path.Combine(Folder, name) is var file && System.IO.File.Exists(file)
        ? file
        : throw new FileNotFoundException($"{file} is missing: build the content first.");
}
