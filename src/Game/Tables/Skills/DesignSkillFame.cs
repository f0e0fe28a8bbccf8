namespace Brimoth;

/// <summary>Name and icon of the fame steps of skills.</summary>
public sealed class DesignSkillFame() : KeyTable<int, DesignSkillFame.Data>(r => new Data(r), row => row._skillFame)
{
    public sealed class Data(RowReader r)
    {
        public readonly int _skillFame = r.Int("skillFame");
        public readonly int _name = r.Int("name");
        public readonly SpriteData _sprite = r.Sprite();
    }
}
