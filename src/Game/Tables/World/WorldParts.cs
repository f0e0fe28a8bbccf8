namespace Brimoth;

/// <summary>Whom the ranks of the world boss meet.</summary>
public sealed class DesignWorldBossMatching()
    : KeyTable<int, DesignWorldBossMatching.Data>(r => new Data(r), row => row.id)
{
    /// <summary>The row of the highest id.</summary>
    public Data? _lastData;

    public override void CalcData()
    {
        base.CalcData();
        _lastData = Indexed.Where(row => row.id > 0).MaxBy(row => row.id);
    }

    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int minRanking = r.Int("minRanking");
        public readonly int maxRanking = r.Int("maxRanking");
        public readonly List<int> slot = [r.Int("slot1"), r.Int("slot2"), r.Int("slot3"), r.Int("slot4")];
    }
}

/// <summary>Look and name of buttons on the world map; the main menu shows the first.</summary>
public sealed class DesignWorldmapButton() : KeyTable<int, DesignWorldmapButton.Data>(r => new Data(r), row => row._id)
{
    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly SpriteData _sprite = r.Sprite();
        public readonly int _name = r.Int("btnName");
    }
}

/// <summary>Where stages let monsters and bosses appear, in groups.</summary>
public sealed class DesignRespawnPosition()
    : KeyTable<int, DesignRespawnPosition.Data>(r => new Data(r), row => row._id)
{
    private Dictionary<int, List<Data>> _dicDataType = [];

    public List<Data>? Find(int respawnPositionType) => _dicDataType.GetValueOrDefault(respawnPositionType);

    public override void CalcData()
    {
        base.CalcData();
        _dicDataType = Groups(row => row._respawnPositionType, Indexed);
    }

    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _respawnPositionType = r.Int("respawnPositionType");
        public readonly float _positionX = r.Float("positionX");
        public readonly float _positionY = r.Float("positionY");
    }
}
