using System.IO.Compression;

namespace Brimoth.Engine;

/// <summary>A text file of a bundle, such as a table document.</summary>
public sealed class TextAsset(string name, Func<Stream> open)
{
    public string Name { get; } = name;

    public Stream Open() => open();
}

/// <summary>
/// One zip of content. An asset is found by its name alone, whatever its folder inside; its ending tells what it is:
/// .xml under a table folder a <see cref="TextAsset"/>, .node a template (<see cref="Node"/>), .atlas an
/// <see cref="Atlas"/>, .png and .jpg a <see cref="Texture"/>, .clip a <see cref="ClipFile"/>, .rig a
/// <see cref="RigFile"/> (with its atlas, and its name), .fx an <see cref="EffectFile"/> (with its name), .wav a
/// <see cref="Sound"/>, .font a <see cref="Font"/>.
/// </summary>
public sealed class Bundle : IDisposable
{
    private readonly ZipArchive _zip;

    private Bundle(string name, Stream file)
    {
        Name = name;
        _zip = new ZipArchive(file, ZipArchiveMode.Read);
    }

    /// <summary>Such as "prefab.zip".</summary>
    public string Name { get; }

    public static Bundle Open(string path) => new(System.IO.Path.GetFileName(path), File.OpenRead(path));

    /// <summary>The asset of that name and kind, loaded once; null when there is none.</summary>
    public T? Load<T>(string name) where T : class => throw new NotImplementedException();

    /// <summary>Every asset of a kind, in the order of the file.</summary>
    public IEnumerable<T> LoadAll<T>() where T : class => throw new NotImplementedException();

    public void Dispose() => _zip.Dispose();
}

/// <summary>Where templates find what they name. The game sets its own lookup; tests may set a folder of files.</summary>
public interface IResources
{
    /// <summary>The folder ends with "/", such as "Common/Patch/".</summary>
    T? Find<T>(string folder, string name) where T : class;
}
