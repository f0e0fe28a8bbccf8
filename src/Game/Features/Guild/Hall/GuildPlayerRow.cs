namespace Brimoth;

/// <summary>The row of a member or an applicant ("Guild/Player").</summary>
public abstract class GuildPlayerRow : Component
{
    /// <summary>The names of the row's labels begin with it.</summary>
    protected abstract string Kind { get; }

    protected void ShowPlayer(string name, int level, double power, DateTime lastLogin)
    {
        Node.SetText($"Left/{Kind}NameLabel", name);
        Node.SetText($"Left/{Kind}LvLabel", $"Lv. {level}");
        Node.SetText($"Left/{Kind}BattleStatLabel", PlayerTexts.GetBattleStatString(power));
        Node.SetText($"Left/{Kind}LoginTime", PlayerTexts.GetRecentlyLoggedInAtToString(lastLogin));
    }

    protected void ShowFace(int characterId, int legendId)
    {
        var actor = PlayerTexts.GetDesignActor(characterId, legendId);
        if (Node.SetActive("Left/CharacterIcon", actor is not null))
        {
            Node.SetIcon("Left/CharacterIcon", actor?._miniSprite);
        }
    }
}
