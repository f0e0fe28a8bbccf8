/*
 * Numbers the kinds of merge; Skill is the only one between None and Max.
 */
namespace Brimoth;

public enum MergeItemType
{
    None = 0,
    Skill = 1,
    Max = 2,
}
