namespace ZyQ;

/// <summary>The player's place, over the field where he won it. The best wears a crown.</summary>
public class PlaceSign : Component
{
    [Authored] public Text title;
    [Authored] public SceneObject crown;

    protected override void OnActivated()
    {
        int place = SettlementScreen.OwnPlace;
        title.Value = SettlementScreen.SayPlace(place);
        crown.SetActive(place == 1);
    }
}
