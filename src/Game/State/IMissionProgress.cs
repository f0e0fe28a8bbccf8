using TYPE = Brimoth.DesignCriteria.Data.TYPE;

namespace Brimoth;

/// <summary>Whoever counts what the player does and has. The missions set themselves at <see cref="Global.Progress"/>.</summary>
public interface IMissionProgress
{
    /// <summary>What was counted is sent with the next update.</summary>
    bool _isForce { get; set; }

    void AddMissionProgress(TYPE type, long amount, int target = 0);

    /// <summary>An amount that is there, not one that is added.</summary>
    void AddFixMissionProgress(TYPE type, long value, int target = 0);

    /// <param name="isCounted">False while the player's things are still coming in.</param>
    void ItemChanged(int itemId, long before, long after, bool isCounted);

    void UpdateLegendMission(IReadOnlyDictionary<int, Legend> legends);

    void UpdateSkillMission(IReadOnlyDictionary<int, Skill> skills);
}
