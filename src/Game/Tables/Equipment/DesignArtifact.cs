/*
 * Keeps artifacts by id, each with a bonus list read once from its row; it takes no level, so
 * nothing is grown or cached here.
 */
namespace Brimoth;

/// <summary>Artifacts: finds with a fixed bonus.</summary>
public sealed class DesignArtifact() : KeyTable<int, DesignArtifact.Data>(r => new Data(r), row => row._id)
{
    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _name = r.Int("name");
        public readonly SpriteData _sprite = r.Sprite();
        public readonly SpriteData _background = r.Sprite("backGround");
        public readonly List<ContentsFunctionData> _contentsFunctionData = r.Bonuses();
    }
}
