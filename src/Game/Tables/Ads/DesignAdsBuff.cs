namespace Brimoth;

/// <summary>The buffs for watching ads.</summary>
public sealed class DesignAdsBuff() : KeyTable<int, DesignAdsBuff.Data>(r => new Data(r), row => row._id)
{
    public sealed class Data(RowReader r)
    {
        public readonly int _id = r.Int("id");
        public readonly int _levelType = r.Int("levelType");

        /// <summary>Minutes that one ad adds.</summary>
        public readonly int _buffTime = r.Int("buffTime");

        /// <summary>Another ad counts only while no more minutes than this are left.</summary>
        public readonly int _limitTime = r.Int("LimitTime");

        public readonly SpriteData _sprite = r.Sprite();

        /// <summary>Their values come from the level.</summary>
        public readonly List<ContentsFunctionData> _contentsFunctionData =
            r.Bonuses("contentsFunctionType", "contentsFunctionCondition");

        private readonly BonusCache _contentsFunctionLevelData = new();

        /// <summary>Null for a level without row.</summary>
        public List<ContentsFunctionData>? GetContentsFunction(int level) => _contentsFunctionLevelData.Find(level) ?? CacheBonuses(level);

        private List<ContentsFunctionData>? CacheBonuses(int level)
        {
            if (TableManager.Get<DesignAdsBuffLevel>()?.GetDataForLevel(_levelType, level) is not { } row)
            {
                return null;
            }

            var bonuses = _contentsFunctionData.ConvertAll(entry => new ContentsFunctionData(entry) { _value = row._contentsFunctionValue });
            return _contentsFunctionLevelData.Add(level, bonuses);
        }
    }
}
