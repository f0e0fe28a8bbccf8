using System.Text.Json;
using System.Text.Json.Serialization;
using Brimoth.Engine;

namespace Brimoth.Pack;

/// <summary>Clips and effects go into the bundles as they are, once they prove to be readable.</summary>
internal static class JsonFiles
{
    /// <summary>The game ignores unknown properties; here they are reported as typos.</summary>
    private static readonly JsonSerializerOptions Strict = new(FilesJson.Default.Options)
    {
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    };

    public static IEnumerable<Entry> Make<T>(Source source, string folder, string extension, Problems problems)
    {
        foreach (var file in source.Under(folder, ".json"))
        {
            try
            {
                JsonSerializer.Deserialize<T>(file.Bytes, Strict);
            }
            catch (JsonException e)
            {
                problems.Add(file, e);
                continue;
            }

            yield return new Entry($"{file.Folder}{file.Name}{extension}", file.Bytes);
        }
    }

    /// <summary>The pictures of all effects lie in the atlas that they name.</summary>
    public static void CheckEffects(IEnumerable<Entry> entries, IResources assets, Problems problems)
    {
        foreach (var entry in entries.Where(e => e.Path.EndsWith(".fx", StringComparison.Ordinal)))
        {
            var file = $"content/effects/{Path.ChangeExtension(entry.Path, ".json")}";
            var effect = JsonSerializer.Deserialize(entry.Bytes, FilesJson.Default.EffectFile)!;
            if (assets.Find<Atlas>(effect.Atlas) is not { } atlas)
            {
                problems.Add(file, $"there is no atlas \"{effect.Atlas}\".");
                continue;
            }

            foreach (var emitter in effect.Emitters.Where(e => atlas.Find(e.Image) is null))
            {
                problems.Add(file, $"the atlas {effect.Atlas} has no picture \"{emitter.Image}\".");
            }
        }
    }
}
