using System.Numerics;

namespace Brimoth;

/// <summary>The list of roles that drops from a member's row. It lies outside the member list, which would clip it.</summary>
public sealed class CompGuildGradeSelect : Component
{
    private const int HandOverQuestion = 46036;

    /// <summary>From a button below this, the list opens upwards.</summary>
    private const float LowestToDrop = -260;

    private const int PlatePadding = 24;

    public delegate void CallbackGradeSelect(GuildMemberRole role);

    /// <summary>The roles that the player may assign, lowest first. A master may also hand over the master role.</summary>
    public static IEnumerable<GuildMemberRole> GetMemberGradeList(GuildMemberRole myRole) => Enum.GetValues<GuildMemberRole>()
        .Where(role => myRole == GuildMemberRole.Master || GuildRules.MayManage(myRole, role))
        .OrderDescending();

    public void Init(CallbackGradeSelect del, GuildMemberRole myRole, GuildMemberInfo member, Node button)
    {
        Node.SetActive(true);
        Node.OnClick("BG", Hide);
        Node.OnClick("Back", Hide);

        var roles = GetMemberGradeList(myRole).ToList();
        PlaceAt(button, roles.Count);
        Node.FillGrid("Grid", Node.Require("MemberGradeSelectItem"), roles, (item, role) =>
        {
            item.Name = role.ToString();
            item.SetText("", GuildTexts.GetRoleToString(role));
            item.SetActive("Current", role == member.Role);
            GuildMemberItem.ShowRoleBadge(item, role);
            item.OnClick("", () => Choose(role, member.Name, del));
        });
    }

    private void PlaceAt(Node button, int roleCount)
    {
        var (grid, plate) = (Node.Require<UIGrid>("Grid"), Node.Require<UISprite>("Plate"));
        plate.Height = (int)(roleCount * grid.CellHeight) + PlatePadding;
        var place = Node.ToLocal(button.WorldPosition);
        var offset = (plate.Height + grid.CellHeight) / 2;
        grid.Node.Position = plate.Node.Position = new Vector3(place.X, place.Y + (place.Y > LowestToDrop ? -offset : offset), 0);
    }

    private void Choose(GuildMemberRole role, string name, CallbackGradeSelect del)
    {
        if (role == GuildMemberRole.Master)
        {
            MsgBox.Confirm(Texts.Format(HandOverQuestion, name), Give);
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
