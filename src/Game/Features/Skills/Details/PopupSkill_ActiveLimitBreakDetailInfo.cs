namespace Brimoth;

/// <summary>The active skill's details with the template for skills that have a limit break.</summary>
public sealed class PopupSkill_ActiveLimitBreakDetailInfo : PopupSkill_ActiveDetailInfo;
