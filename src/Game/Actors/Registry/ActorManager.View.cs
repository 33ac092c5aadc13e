/*
 * The methods pass a drawing task on to the actors, list by list. CreatePlayerTowerHPBar and
 * InitPlayersAndTowersMiniMapIcon serve those registered at the time of the call, so actors that
 * join later get no bar or icon from them. The lists are walked with foreach, so an actor must not
 * add to or remove from the list being walked, or the walk throws.
 */
namespace ZyQ;

/// <summary>What is drawn of the actors, once a drawn frame and once after each step.</summary>
public static partial class ActorManager
{
    public static void UpdateRender()
    {
        // Runs ahead of the actors' own updates and gets null when there is no main hero.
        BarRoom.Begin(GameManager.Ins.mainPlayer.Alive());
        foreach (var player in players)
            player.UpdateRender();
        foreach (var npc in npcs)
            npc.UpdateRender();
        foreach (var monster in wildMonsters)
            monster.UpdateRender();
        foreach (var tower in towers)
            tower.UpdateRender();
        BrokenObstacleManager.Ins.Alive()?.UpdateRender();
        GrassManager.Ins.Alive()?.UpdateRender();
        if (GameManager.Ins.mainPlayer.Alive() is { } main)
            Obstacle.ShowBehind(main.Transform.Position.XY);
        if (DebugDraw.On && GameManager.Ins.enableDrawLine)
            ShowRanges();
    }

    public static void CheckInMainPlayerView()
    {
        foreach (var player in players)
            player.CheckInMainPlayerView();
        foreach (var npc in npcs)
            npc.CheckInMainPlayerView();
        foreach (var monster in wildMonsters)
            monster.CheckInMainPlayerView();
        // Of the buildings only guards are asked; main towers, defence towers and altars are not.
        foreach (var defender in defenders)
            defender.CheckInMainPlayerView();
    }

    public static void CreatePlayerTowerHPBar()
    {
        foreach (var player in players)
        {
            // The old bar is given back before a new one is made, so the call can be repeated for
            // a hero.
            player.RecycleHPBar();
            player.CreateHPBar();
            player.GenerateHpGridGroup();
        }
        foreach (var tower in towers)
            tower.CreateHPBar();
    }

    public static void InitPlayersAndTowersMiniMapIcon()
    {
        var manager = GameManager.Ins;
        // In these two modes heroes of other camps get no map icon, though InitEffect still runs
        // for them; buildings get theirs in every mode.
        bool ownCampOnly = manager.IsDungeonBattleGameMode || manager.IsAbysmDungeonBattleGameMode;
        foreach (var player in players)
        {
            if (!ownCampOnly || manager.IsMainPlayerCamp(player.camp))
                player.InitMiniMapIcon(true);
            player.InitEffect();
        }
        foreach (var tower in towers)
            tower.InitMiniMapIcon(true);
        if (manager.mainPlayer.Alive() is { } main)
            GameLogicProcess.mainPlayerTargetRenderPos = main.LogicPos;
    }

    private static void ShowRanges()
    {
        foreach (var player in players)
            player.ShowRanges();
        foreach (var npc in npcs)
            npc.ShowRanges();
        foreach (var monster in wildMonsters)
            monster.ShowRanges();
        foreach (var tower in towers)
            tower.ShowRanges();
    }
}
