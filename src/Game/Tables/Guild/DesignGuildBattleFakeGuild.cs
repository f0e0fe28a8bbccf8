/*
 * Reads one row for each made-up guild, found by id, with a look, a range of scores and a rating;
 * the name is a number, not text.
 */
namespace Brimoth;

/// <summary>Guilds that the server makes up.</summary>
public sealed class DesignGuildBattleFakeGuild()
    : KeyTable<int, DesignGuildBattleFakeGuild.Data>(r => new Data(r), row => row.id)
{
    public sealed class Data(RowReader r)
    {
        public readonly int id = r.Int("id");
        public readonly int name = r.Int("name");
        public readonly SpriteData _sprite = r.Sprite();
        public readonly List<double> fakeScoreRange = r.Doubles("fakeScoreRange");
        public readonly double ratingScore = r.Double("ratingScore");
    }
}
