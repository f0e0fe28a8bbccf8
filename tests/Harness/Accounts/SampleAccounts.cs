namespace Brimoth.Harness;

/// <summary>Builds the accounts with which tests and samples begin.</summary>
public static class SampleAccounts
{
    private static readonly IAdvancedAccountPart[] Parts = [.. Implementations.Of<IAdvancedAccountPart>()];

    /// <summary>Turns a new account into the sample.</summary>
    public static void Fill(Call call, SampleAccount account)
    {
        call.Account.Set((int)ClientSave.eType.Intro, "1", call.Now);

        // The first login of a test is then the first of its day.
        call.User._lastConnectTime = call.Now.AddDays(-1);
        if (account == SampleAccount.Advanced)
        {
            AdvancedPlayer.Fill(call);
            Array.ForEach(Parts, part => part.Fill(call));
        }
    }

    /// <summary>He has no grade left to rise to.</summary>
    public static void FinishHero(this Call call, int heroId)
    {
        var hero = call.Account.Get<GetCharactersAck>()._chars.Single(hero => hero._designId == heroId);
        while (HeroRules.NextGradePrice(hero) is not null)
        {
            hero._grade++;
        }
    }

    /// <summary>No enchant is left for his first hero.</summary>
    public static void EnchantFully(this Call call)
    {
        var hero = call.Account.Get<GetCharactersAck>()._chars[0];
        hero._enchantLevel = Call.Table<DesignCharacterEnchant>().GetMax(hero.GetDesignCharacter()!._enchantType);
    }

    public static void SetLevel(this Call call, int level)
    {
        call.User._level = level;
        call.User._exp = (long)(Call.Table<DesignTeamLevel>().Require(level).PrevLevel()?._teamExp ?? 0);
    }

    public static void SetHighestLevel(this Call call) => call.SetLevel(Call.Table<DesignTeamLevel>().GetMaxLevel()!._teamLevel);

    /// <summary>Marks the stages of a world as cleared, up to that one; nothing is paid for them, and the world's ending is not told.</summary>
    public static void ClearStages(this Call call, int worldId, int upTo = int.MaxValue)
    {
        foreach (var stage in Call.Table<DesignStage>()._data.Where(stage => stage._worldId == worldId && stage._stage <= upTo))
        {
            call.Stages.Clear(stage);
            call.Account.Set((int)ClientSave.eType.StageScenario + stage._id, "1", call.Now);
        }

        call.Account.Set((int)ClientSave.eType.ClearWorldScenario + worldId, "1", call.Now);
    }

    /// <summary>Free ones, and no paid ones beside them.</summary>
    public static void SetGems(this Call call, long count)
    {
        call.Purse.Set(PaidGems, 0);
        call.Purse.Set(Gems, count);
    }

    /// <summary>As if "No more ads" had been bought.</summary>
    public static void RemoveAds(this Call call) => call.Account.Set((int)ClientSave.eType.NoAds, "1", call.Now);

    /// <summary>Levels of training or power-ups in the first preset.</summary>
    public static void AddUpgrades(this Call call, params (int Id, int Level)[] upgrades) => call.Account.Get<GetUpgradeAck>()._data
        .AddRange(upgrades.Select(upgrade => new UpgradeData { _slot = 1, _designId = upgrade.Id, _level = upgrade.Level }));

    /// <summary>Completes the steps that come before that offer in its chain.</summary>
    public static void ReachSummonStep(this Call call, int offerId)
    {
        var book = new SummonBook(call);
        for (var id = offerId - book.Find(offerId)!._step + 1; id < offerId; id++)
        {
            var step = book.Find(id)!;
            book.Count(step, step._stepCompleteValue);
        }
    }
}
