using ZyQBase;

namespace ZyQ;

/// <summary>What only the dungeon shows: skulls and the light of the living.</summary>
public partial class UIBattle
{
    public Transform dungeonSkullAni, dungeonSkullCountDown;
    public Text dungeonSkullCountDownText;
    public Animator dungeonSkullCountDownAni;
    public SceneObject dungeonPlayerDeadAni;

    public void InitDungeonUI() { /*shape*/ }

    public void ShowDungeonSkullCountDown(bool isShow) { /*shape*/ }

    public void UpdateDungeonSkullCountDown(int countDown) { /*shape*/ }

    public void PlayDungeonSkullAni() { /*shape*/ }

    public void PlayDungeonPlayerDeadAni() { /*shape*/ }
}
