namespace Brimoth;

/// <summary>Puts one pet into a place of any team, without making that the team in use.</summary>
public sealed class PopupCollection_PetEquipt : PopupBase
{
    private const int QuestionText = 821014;

    public void InitPopup(int designId)
    {
        var places = Node.Require<PetPlaces>("Places");
        PetCard.Add(Node.Require("Card"), designId, isEquipCard: true);
        Node.SetText("Question", QuestionText, Texts.Get(TableManager.Require<DesignPet>().Require(designId).name));
        places.Init(SelectEquip, _ => places.UpdateView());
        places.UpdateView();

        void SelectEquip(int place)
        {
            PetManager.Place(places.Team, place, designId);
            Close();
            PopupWait.Show(hideMark: false);
        }
    }
}
