using System.Numerics;

namespace Brimoth;

/// <summary>The list of roles that drops from a member's row. It lies outside the member list, which would clip it.</summary>
public sealed class CompGuildGradeSelect : Component
{
    private const int HandOverQuestion = 46036;

    /// <summary>From a button below this, the list opens upwards.</summary>
    private const float LowestToDrop = -288;

    public delegate void CallbackGradeSelect(GuildMemberRole role);

    /// <summary>The roles that this one may give, from the lowest up. A master may also give away his own.</summary>
    public static IEnumerable<GuildMemberRole> GetMemberGradeList(GuildMemberRole myRole) => Enum.GetValues<GuildMemberRole>()
        .Where(role => myRole == GuildMemberRole.Master || GuildRules.MayManage(myRole, role))
        .OrderDescending();

    public void Init(CallbackGradeSelect del, GuildMemberRole myRole, Node button)
    {
        Node.SetActive(true);
        Node.OnClick("BG", Hide);

        var grid = Node.Require<UIGrid>("Grid");
        var place = Node.ToLocal(button.WorldPosition);
        var drops = place.Y > LowestToDrop;
        grid.Pivot = drops ? Pivot.Top : Pivot.Bottom;
        grid.Node.Position = new Vector3(place.X, place.Y + (drops ? -grid.CellHeight : grid.CellHeight), 0);
        Node.FillGrid("Grid", Node.Require("MemberGradeSelectItem"), GetMemberGradeList(myRole), (item, role) =>
        {
            item.Name = role.ToString();
            item.SetText("", GuildTexts.GetRoleToString(role));
            GuildMemberItem.ShowRoleBadge(item, role);
            item.OnClick("", () => Choose(role, del));
        });
    }

    private void Choose(GuildMemberRole role, CallbackGradeSelect del)
    {
        if (role == GuildMemberRole.Master)
        {
            MsgBox.Confirm(HandOverQuestion, Give);
        }
        else
        {
            Give();
        }

        void Give()
        {
            // The hall may have closed under the question.
            if (this.Alive())
            {
                del(role);
                Hide();
            }
        }
    }

    private void Hide() => Node.SetActive(false);
}
