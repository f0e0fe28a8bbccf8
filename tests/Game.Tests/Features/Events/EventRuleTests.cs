/*
 * Checks the rules behind the events without walking through their pages: when a box is sold out,
 * which picture a language gets, how reward and card texts are read, and how buffs are chosen.
 * Most cases call the rule directly on hand-made data; only the periods and the buffs need a game
 * for its clock and managers.
 */
using Language = Brimoth.SupportLanguage.Language;
using Limit = Brimoth.EventRandomBox.Data.LIMITED_TYPE;

namespace Brimoth.Game.Tests;

public sealed class EventRuleTests
{
    /// <summary>
    /// The clock stands at Wednesday, 10 June 2026. The week begins on Monday, so a purchase on the
    /// 8th still counts and one on Sunday the 7th does not. June of the year before is another
    /// month.
    /// </summary>
    [Theory]
    [InlineData(Limit.Dailiy, "2026-06-10", true)]
    [InlineData(Limit.Dailiy, "2026-06-03", false)]
    [InlineData(Limit.Weekly, "2026-06-08", true)]
    [InlineData(Limit.Weekly, "2026-06-07", false)]
    [InlineData(Limit.Monthly, "2026-06-01", true)]
    [InlineData(Limit.Monthly, "2025-06-10", false)]
    [InlineData(Limit.Account, "2020-01-01", true)]
    [InlineData(Limit.Unlimited, "2026-06-10", false)]
    public void A_box_is_sold_out_for_the_period_of_its_purchase(Limit limit, DateTime bought, bool isSoldOut)
    {
        using var game = new TestGame { Now = new(2026, 6, 10, 12, 0, 0) };
        var box = new EventRandomBox.Data { _idx = 1, _limitedType = limit };

        Assert.Equal(isSoldOut, box.IsSoldOut(new() { _list = [new() { _boxId = 1, _buyTime = bought }] }, out _));
    }

    /// <summary>
    /// Korean takes the plain picture even if there is an English one.
    /// </summary>
    [Theory]
    [InlineData(Language.Korean, "english", "plain")]
    [InlineData(Language.Chinese_Simple, "english", "chinese")]
    [InlineData(Language.Japanese, "english", "english")]
    [InlineData(Language.Japanese, "", "plain")]
    public void A_picture_falls_back_to_English_and_then_to_the_plain_one(Language language, string english, string expected) =>
        Assert.Equal(expected, EventView.ImageUrl(new() { _imgUrl = "plain", _imgUrlChn = "chinese", _imgUrlEng = english }, language));

    /// <summary>
    /// An unreadable id loses only its own pair, so 1 with 10 remains. Lists of unequal length give
    /// nothing, not even their first pair.
    /// </summary>
    [Theory]
    [InlineData("1,2", "10,20", 2)]
    [InlineData("1,x,", "10,20", 1)]
    [InlineData("1,2", "10", 0)]
    public void Broken_reward_texts_give_what_can_be_read(string ids, string counts, int rewards) =>
        Assert.Equal(rewards, new EventAccess.Data { _itemIds = ids, _itemCounts = counts }.GetRewards().Count);

    /// <summary>
    /// Empty parts are skipped, which leaves the pairs 2,3 and 0,1. The first number of a pair is a
    /// flag, so 2 is written as 1. A last number without a partner is dropped.
    /// </summary>
    [Theory]
    [InlineData("2,3,,0,1,", "1,3,0,1")]
    [InlineData("0,4,1", "0,4")]
    [InlineData(" ", "")]
    public void The_text_of_a_page_of_cards_is_read_in_pairs(string text, string written) =>
        Assert.Equal(written, EventRandomCardData.Write(EventRandomCardData.Parse(text)));

    [Fact]
    public void Buffs_add_up_where_their_day_and_conditions_hold()
    {
        using var game = new HeadlessGame();
        var buffs = EventBuffManager.Instance;
        buffs._eventBuffGroupList.AddRange(
            Group(0.5m, DayOfWeek.Wednesday, isInside: true),
            Group(0.25m, DayOfWeek.Wednesday, isInside: false),
            Group(8, DayOfWeek.Friday, isInside: true));

        // Level 10 is still inside the range of 1 to 10 and gets 0.5 as 50 percent; level 11 is
        // outside and gets 0.25 as 25. The group for Friday would add 800.
        Assert.Equal((50, 25), (Bonus(level: 10), Bonus(level: 11)));

        long Bonus(int level) => buffs.GetValue(101, EventBuff.Type.exp_reward_up, new() { _characterLevel = level });

        static EventBuffGroup Group(decimal factor, DayOfWeek day, bool isInside)
        {
            var levels = new EventBuff.ConditionData
            {
                _conditionType = EventBuff.Condition.condition_characterLevel,
                _conditionValueList = [1, 10],
                _existsCondition = isInside,
            };
            var buff = new EventBuff { _type = EventBuff.Type.exp_reward_up, _valueList = [factor], _conditionList = [levels] };
            return new() { _dayOfWeek = (int)day, _endTime = DateTime.MaxValue, _clientBuffList = [buff] };
        }
    }
}
