namespace Brimoth;

/// <summary>A guild as the league shows it.</summary>
public sealed class Guild
{
    public int _guildId;
    public string _Name = "";
    public string _MarkSpriteName = "";
    public double _TotalMemberBattlePoint;
}
