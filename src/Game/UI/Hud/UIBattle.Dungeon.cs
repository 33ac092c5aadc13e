using System.Globalization;

namespace ZyQ;

/// <summary>What only the dungeon shows: skulls and the light of the living.</summary>
public partial class UIBattle
{
    public Transform dungeonSkullAni, dungeonSkullCountDown;
    public Text dungeonSkullCountDownText;
    public Animator dungeonSkullCountDownAni;
    public SceneObject dungeonPlayerDeadAni;

    public void InitDungeonUI()
    {
        dungeonSkullCountDown.SetActive(false);
        dungeonSkullAni.SetActive(false);
        dungeonPlayerDeadAni.SetActive(false);
    }

    public void ShowDungeonSkullCountDown(bool isShow) => dungeonSkullCountDown.SetActive(isShow);

    public void UpdateDungeonSkullCountDown(int countDown)
    {
        dungeonSkullCountDownText.Value = countDown.ToString(CultureInfo.InvariantCulture);
        dungeonSkullCountDownAni.Restart();
    }

    public void PlayDungeonSkullAni() => Replay(dungeonSkullAni.Object);

    public void PlayDungeonPlayerDeadAni() => Replay(dungeonPlayerDeadAni);

    private void FindDungeonUI(SceneObject group)
    {
        dungeonSkullAni = group.Child("Skull_Ani").Transform;
        dungeonSkullCountDown = group.Child("Skull_Countdown").Transform;
        dungeonSkullCountDownText = dungeonSkullCountDown.Child("Text_CountDown").Get<Text>();
        dungeonSkullCountDownAni = dungeonSkullCountDown.Get<Animator>();
        dungeonPlayerDeadAni = group.Child("Alive_BG/Light");
    }
}
