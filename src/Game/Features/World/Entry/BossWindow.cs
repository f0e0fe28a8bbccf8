namespace Brimoth;

/// <summary>The place of a stage in a frame, with its living boss if it has one ("World/BossWindow").</summary>
public sealed class BossWindow : Component
{
    public void Show(DesignStage.Data stage, string animation = UnitAnimation.Idle) => Show(stage, stage._bossCharacterId, animation);

    /// <summary>With another of the stage's monsters in place of the boss.</summary>
    public void Show(DesignStage.Data stage, int characterId, string animation = UnitAnimation.Idle)
    {
        Node.Require<StagePicture>("Place").Show(stage);
        if (Node.SetActive("Front/SpinePosition", characterId > 0))
        {
            var frame = Node.Require<UISprite>("Front/Frame");
            UIObjectCharacter.Add(Node.Require("Front/SpinePosition"), characterId, isUIScale: true, frame, initAni: animation);
        }
    }

    /// <summary>Empty for a stage without a boss.</summary>
    public static string NameOfBoss(DesignStage.Data stage) =>
        Texts.Get(TableManager.Require<DesignCharacter>().GetData(stage._bossCharacterId)?._name ?? 0);
}
