namespace Brimoth.Engine;

/// <summary>A text file of a bundle, such as a table document.</summary>
public sealed class TextAsset(string name, Func<Stream> open)
{
    public string Name { get; } = name;

    public Stream Open() => open();

    public string ReadText()
    {
        using var reader = new StreamReader(open());
        return reader.ReadToEnd();
    }
}
