/*
 * Decides how those in the grass look to the player at this client. TickImpl calls ShowCovered
 * after Hide for living occupants that aren't exposed, and CheckSameCamp refreshes
 * hasMainPlayerCamp once two or more are inside.
 */
namespace ZyQ;

public partial class SkillGrass
{
    [NoState] public bool hasMainPlayerCamp = true;

    private static bool IsOurs(AnimActorBase actor) => GameManager.Ins.Alive()?.mainPlayerCamp == actor.camp;

    private void LookForMainPlayerCamp()
    {
        if (GameManager.Ins.Alive()?.IsDungeonBattleGameMode != true)
            return;
        hasMainPlayerCamp = false;
        for (int i = 0; i < actors.Count && !hasMainPlayerCamp; i++)
            hasMainPlayerCamp = IsOurs(actors[i]);
    }

    private void ShowCovered(MoveableAnimActor actor)
    {
        if (IsOurs(actor))
        {
            ShowThin(actor);
            return;
        }
        if (actor.HasInvisibleBuff)
            return;
        // Outside of dungeon battles an enemy is drawn thin only while the patch holds a single
        // camp. In them, one occupant of the viewer's camp reveals the enemies beside him; without
        // one they vanish, health bar included.
        if (GameManager.Ins.Alive()?.IsDungeonBattleGameMode != true)
        {
            if (allSameCamp)
                ShowThin(actor);
        }
        else if (hasMainPlayerCamp)
        {
            ShowThin(actor);
            actor.ForceInvisible(false);
        }
        else
        {
            actor.ForceInvisible(true);
            actor.ShowHPBar(false);
        }
    }

    private static void ShowThin(AnimActorBase actor)
    {
        actor.EnableTransluncent(true);
        actor.ApplyMeshColor();
    }
}
