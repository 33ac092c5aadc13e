/*
 * Covers what the main player sees of the arena: the arrow to the next goal, enemy icons on the
 * minimap, and the camera's travel when the round ends. During play, FindGoal and TickBattleUI
 * read the towers and unit lists. At the end, LookFromMainPlayer and AimAtFallenTower set
 * curCameraMovePos and cameraMoveEndPos, StartTravel places the camera, and ShowEnding moves it
 * frame by frame. CorrectCameraPos holds it to that path.
 */
namespace ZyQ;

public partial class MobaGameMode
{
    private const float MostDrift = 30;
    private const float GoalSteadiness = 150;
    private const int TheirBaseIsOpen = 201, OurBaseIsOpen = 202;
    private const float OpenBaseTime = 5;

    /// <summary>Where the camera travels after the end; zero for no travel.</summary>
    public Vec2 cameraMoveEndPos;

    public Vec3 curCameraMovePos;

    private AnimActorBase goal;

    public override void End()
    {
        GameLogicProcess.MirrorRestore();
        // Drops the callback that StartTravel registered, so that CorrectCameraPos is not called
        // for a mode that has ended.
        GameLogicProcess.SetCameraShakeEffectUpdate(null);
    }

    /// <summary>Once for each side, as its last guard falls.</summary>
    private static void TellOpenBase(Camp camp)
    {
        if (ActorManager.AllDefenseTowerDestroyed(camp))
            UIBattle.Ins.Alive()?.ShowGoal(GameManager.Ins.IsMainPlayerCamp(camp) ? OurBaseIsOpen : TheirBaseIsOpen, OpenBaseTime);
    }

    public bool IsInView(float x, float y)
    {
        // Without a HUD or its skill slot nothing counts as in view. The edges of the rectangle
        // belong to it.
        if (UIBattle.Ins.Alive()?.skillSlot.Alive() is not { } slot)
            return false;
        var view = slot.GetMainPlayerPreSelectRect();
        return x >= view.XMin && x <= view.XMax && y >= view.YMin && y <= view.YMax;
    }

    public bool IsEnmeyMiniMapVisible(List<Player> allyPlayers, List<NPC> allyNpcs, List<AnimActorBase> allyTowers, AnimActorBase enemy)
    {
        for (int i = 0; i < allyPlayers.Count; i++)
        {
            if (allyPlayers[i].IsAlive && allyPlayers[i].InMapDisplayRange(enemy))
                return true;
        }
        for (int i = 0; i < allyTowers.Count; i++)
        {
            if (allyTowers[i].IsAlive && allyTowers[i].InMapDisplayRange(enemy))
                return true;
        }
        for (int i = 0; i < allyNpcs.Count; i++)
        {
            // No IsAlive test as in the loops above: Hero_Dead_EventCallback takes a dead unit out
            // of its list.
            if (allyNpcs[i].InMapDisplayRange(enemy))
                return true;
        }
        return false;
    }

    public void CorrectCameraPos()
    {
        // All zeros means that no travel has begun, so the camera is left alone.
        if (GameManager.Ins.mainCamera.Alive()?.Transform is not { } camera || curCameraMovePos is { X: 0, Y: 0, Z: 0 })
            return;
        // Small offsets are tolerated: 30 away from the path stays, 31 is put back. Height is
        // kept, as only X and Y are compared and replaced.
        if ((camera.Position.XY - curCameraMovePos.XY).Length > MostDrift)
            camera.LocalPosition = new Vec3(curCameraMovePos.X, curCameraMovePos.Y, camera.LocalPosition.Z);
    }

    /// <summary>The nearest guard of the enemy; without guards, his open base.</summary>
    protected override Vec2? FindGoal(Player me)
    {
        bool isBaseOpen = ActorManager.AllEnemyDefenseTowerDestroyed(me.camp);
        var towers = ActorManager.GetTowers(me.camp, true);
        var place = me.LogicPos.ToVector2;
        var former = goal;
        float shortest = float.MaxValue;
        goal = null;
        for (int i = 0; i < towers.Count; i++)
        {
            // Reads as (is Tower) != isBaseOpen. While guards stand, each Tower is skipped; once
            // the base is open, everything but a Tower is skipped.
            if (!towers[i].IsAlive || towers[i] is Tower != isBaseOpen)
                continue;
            float way = (towers[i].LogicPos.ToVector2 - place).Length;
            // Half-way between two guards, the arrow would turn with each of their steps.
            if (ReferenceEquals(towers[i], former))
                way -= GoalSteadiness;
            if (way < shortest)
                (goal, shortest) = (towers[i], way);
        }
        // Null when no living tower of the wanted kind is left.
        return goal.Alive()?.LogicPos.ToVector2;
    }

    /// <summary>Shows on the minimap the enemies that someone of the own camp sees.</summary>
    protected override void TickBattleUI()
    {
        var root = GameManager.Ins;
        // While the main player is dead the icons are not updated and keep their last state.
        if (!root.enableMinimapVisible || root.mainPlayer.Alive() is not { IsAlive: true } me)
            return;
        bool isRed = me.camp == Camp.Red;
        var allies = isRed ? redPlayers : bluePlayers;
        var allyNpcs = isRed ? redNpcs : blueNpcs;
        var towers = ActorManager.GetTowers(me.camp, false);
        ShowSeen(isRed ? bluePlayers : redPlayers, allies, allyNpcs, towers);
        ShowSeen(isRed ? blueNpcs : redNpcs, allies, allyNpcs, towers);
    }

    protected override void ShowEnding(float frameTime)
    {
        var root = GameManager.Ins;
        if (cameraMoveEndPos is { X: 0, Y: 0 } || root.mainCamera.Alive()?.Transform is not { } camera)
            return;
        // The start is the last reached place, so each frame covers a share of what remains and
        // the travel slows down. With a frame of 0.02 and 100 to go, it moves 2, then 1.96.
        var place = Vec2.Lerp(curCameraMovePos.XY, cameraMoveEndPos, frameTime);
        curCameraMovePos = new Vec3(place.X, place.Y, GameLogicProcess.zCamera);
        camera.LocalPosition = curCameraMovePos;
        CorrectCameraPos();
        ShowResultEffect(root.delayShowBattleResultDuration, frameTime, 1);
    }

    private void ShowSeen<T>(List<T> enemies, List<Player> allies, List<NPC> allyNpcs, List<AnimActorBase> towers) where T : AnimActorBase
    {
        for (int i = 0; i < enemies.Count; i++)
        {
            var enemy = enemies[i];
            // An enemy hidden in grass is passed over, not switched off: its icon is not changed
            // here.
            if (enemy.IsAlive && !enemy.IsHideInGrass && enemy.MiniMapIcon.Alive() is not null)
                enemy.VisibleMinimapIcon(IsEnmeyMiniMapVisible(allies, allyNpcs, towers, enemy));
        }
    }

    private void LookFromMainPlayer(Tower tower)
    {
        if (GameManager.Ins.mainPlayer.Alive() is not { } me)
            return;
        var place = me.LogicPos.ToVector2;
        // The travel starts at the hero, not at the camera. AimAtFallenTower replaces this start
        // after a defeat.
        curCameraMovePos = new Vec3(place.X, place.Y, GameLogicProcess.zCamera);
        cameraMoveEndPos = tower.LogicPos.ToVector2;
    }

    private void AimAtFallenTower()
    {
        var root = GameManager.Ins;
        // After a defeat the travel starts where the camera is now, so the view does not jump to
        // the hero first.
        if (result == RoundResult.Lose && root.mainCamera.Alive() is { } camera)
            curCameraMovePos = camera.Transform.Position;
        var tower = result switch
        {
            RoundResult.Lose => root.GetMyTower(),
            RoundResult.Win => root.GetEnemyTower(),
            _ => null,
        };
        // If that tower is gone, the target set by LookFromMainPlayer remains.
        if (tower.Alive() is { } fallen)
            cameraMoveEndPos = fallen.LogicPos.ToVector2;
    }

    private void StartTravel()
    {
        GameLogicProcess.SetCameraShakeEffectUpdate(CorrectCameraPos);
        if (GameManager.Ins.mainCamera.Alive() is { } camera)
            camera.Transform.LocalPosition = curCameraMovePos;
    }
}
