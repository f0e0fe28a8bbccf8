namespace Brimoth.Engine;

/// <summary>Where templates find what they name. The game sets its own lookup; tests may set a folder of files.</summary>
public interface IResources
{
    /// <summary>The folder ends with "/", such as "Common/Patch/".</summary>
    T? Find<T>(string folder, string name) where T : class;

    /// <summary>The same by "folder/name", as content files write it.</summary>
    T? Find<T>(string path) where T : class
    {
        var name = path.LastIndexOf('/') + 1;
        return Find<T>(path[..name], path[name..]);
    }
}
