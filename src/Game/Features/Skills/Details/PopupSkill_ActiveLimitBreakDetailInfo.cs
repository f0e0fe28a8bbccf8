namespace Brimoth;

/// <summary>The same in another look, for a skill that has broken its limit.</summary>
public sealed class PopupSkill_ActiveLimitBreakDetailInfo : PopupSkill_ActiveDetailInfo;
