/*
 * Lets a developer push an account's progress forward or wipe it: stages, missions, achievements,
 * tutorial and scenario saves, guild boss fights and the league's day. DevRule calls Change only
 * on a server that runs for developers, so the overrides here do not check that themselves.
 * Forward steps go through call.Stages, call.Missions and LeagueBook, while most resets remove
 * records in place from lists that the account holds. Where Choose looks up rows, 0 stands for all
 * and an unknown id is refused.
 */
namespace Brimoth.GameServer;

/// <summary>Clears the stages up to one, or forgets those from it on; 0 stands for all. First rewards stay as they are.</summary>
public sealed class TestClearStage : DevRule<TestClearStageReq, TestClearStageAck>
{
    protected override TestClearStageAck Change(Call call, TestClearStageReq request)
    {
        var records = call.Account.Get<GetStageAck>()._list;
        if (request._isReset)
        {
            // The named stage goes too. With world 2 and stage 5, stages 1 to 4 of world 2 stay
            // and those from 5 on are dropped; stage 0 lets all of them match.
            records.RemoveAll(record => IsNamed(record._worldId) && record._stage >= request._stage);
            return new() { _list = records };
        }

        foreach (var stage in Call.Table<DesignStage>()._data.Where(stage => IsNamed(stage._worldId)))
        {
            // The limit counts within each world, so world 0 with stage 5 clears up to stage 5 in
            // each of them. Stages that are clear already are skipped, so Clear does not run for
            // them again.
            if ((request._stage == 0 || stage._stage <= request._stage) && !call.Stages.IsClear(stage._worldId, stage._stage))
            {
                call.Stages.Clear(stage);
            }
        }

        return new() { _list = records };

        bool IsNamed(int worldId) => request._worldId == 0 || request._worldId == worldId;
    }
}

/// <summary>Reaches one goal of a running mission, or all of them.</summary>
public sealed class TestMissionClear : DevRule<TestMissionClearReq, TestMissionClearAck>
{
    protected override TestMissionClearAck Change(Call call, TestMissionClearReq request)
    {
        var rows = Call.Table<DesignMissionList>().GetMissionListWithMissionId(request._missionGroupId);
        // Raise is given the goal's whole target value, so one call is enough to reach it. OfType
        // drops the goals for which it returned null.
        var raised = Choose(rows, row => row._id, request._missionListId)
            .Select(row => call.Missions.Raise(row, row._criteriaData._value)).OfType<MissionProgressData>().ToList();
        // When no goal moved, the call is refused instead of answering with an empty list.
        return raised.Count > 0 ? new() { _missionDataList = raised } : throw new Refusal(Texts.Closed);
    }
}

/// <summary>Without an id the guide goes back to its start, and all achievements are reset.</summary>
public sealed class TestMissionReset : DevRule<TestMissionResetReq, TestMissionResetAck>
{
    protected override TestMissionResetAck Change(Call call, TestMissionResetReq request)
    {
        var (records, group, entry) = (call.Missions.Records, request._missionGroupId, request._missionListId);
        if (request._isGuideMission)
        {
            // Choose gives the one named row or the whole table, so index 0 serves both: group 0
            // ends at the table's first row.
            var row = Choose(Call.Table<DesignGuideMission>()._data, row => row._id, group)[0];
            records._guideMission = new(row) { _progressTime = call.Now };
        }
        else if (request._isAchievement)
        {
            records._achievementList.RemoveAll(record => group < 1 || record._stepGroup == group);
        }
        else
        {
            // The mission id must match here; only the goal may be left out, and then all goals of
            // that mission are forgotten.
            records._listProgressData.RemoveAll(record => record._missionId == group && (entry < 1 || record._missionListId == entry));
        }

        return new() { _guideMissionData = records._guideMission };
    }
}

public sealed class TestAchievement : DevRule<TestAchievementReq, TestAchievementAck>
{
    protected override TestAchievementAck Change(Call call, TestAchievementReq request)
    {
        call.Missions.Records._achievementList.Clear();
        return new();
    }
}

/// <summary>An empty list stands for all.</summary>
public sealed class TestTutorial : DevRule<TestTutorialReq, TestTutorialAck>
{
    protected override TestTutorialAck Change(Call call, TestTutorialReq request)
    {
        // Named types are removed as they are, without a check that they lie in the tutorial
        // range. That range, both ends included, only decides when the list is empty.
        call.Account.Get<ClientSaveGetAck>()._clientSaves.RemoveAll(save => request._tutorial.Count > 0
            ? request._tutorial.Contains(save._type)
            : (ClientSave.eType)save._type is >= ClientSave.eType.Tutorial and <= ClientSave.eType.Tutorial_Max);
        return new();
    }
}

public sealed class TestResetScenario : DevRule<TestResetScenarioReq, TestResetScenarioAck>
{
    protected override TestResetScenarioAck Change(Call call, TestResetScenarioReq request)
    {
        // Here an empty list matches no save, so nothing is removed.
        call.Account.Get<ClientSaveGetAck>()._clientSaves.RemoveAll(save => request._scenario.Contains(save._type));
        return new();
    }
}

public sealed class TestGuildBossRankInit : DevRule<TestGuildBossRankInitReq, TestGuildBossRankInitAck>
{
    protected override TestGuildBossRankInitAck Change(Call call, TestGuildBossRankInitReq request)
    {
        call.Account.Reset<BossFights>();
        return new();
    }
}

/// <summary>Ends the league's day for the player's guild now, or its season.</summary>
public sealed class Test : DevRule<TestReq, TestAck>
{
    private const int EndDay = 1;
    private const int EndSeason = 2;

    protected override TestAck Change(Call call, TestReq request)
    {
        // The pattern covers both day and season, and the guild and opening hours are looked at
        // only after it matches. If any test fails, the answer is the same empty one.
        if (request._type is EndDay or EndSeason && new GuildBook(call).IsMember && LeagueRules.IsOpen(call.Now))
        {
            new LeagueBook(call).CountNow(endsSeason: request._type == EndSeason);
        }

        return new();
    }
}
