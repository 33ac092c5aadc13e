namespace ZyQ;

public abstract partial class TwoCampGameMode
{
    /// <summary>The victory or defeat effect on screen.</summary>
    public ParticleSystem battleResultEffect;

    /// <summary>The display does it, too: in these modes the bars follow at twice the pace.</summary>
    public override void PhysicsStep()
    {
        if (GameManager.Ins.isRoundProcessing)
            UIBattle.Ins.Alive()?.EaseTowerBars();
    }

    protected override void OnShowSettle()
    {
        SetBattleSettleInfoFromServer();
        // The page says it, too, and the battlefield stays in sight behind it.
        ObjectPool.RecycleParticleSystem(battleResultEffect);
        battleResultEffect = null;
        GameLogicProcess.MirrorRestore();
        UIBattle.Ins.Alive()?.Show(false);
        if (Login.curTutorialStage == 0)
        {
            GameManager.Ins.FinishedTutorialBattleStage();
            return;
        }
        if (Login.roomType == game.RoomType.rt_user)
        {
            UIManager.Ins.Alive()?.SendEvent("ShowBattleSettleUIEvent");
            return;
        }
        Login.CountFight();
        UIManager.Ins.Alive()?.BroadcastEvent("ShowBattleSettleUIEvent");
    }

    /// <summary>Who plays for Red sees his base on the left, too.</summary>
    protected static void MirrorForRed()
    {
        var root = GameManager.Ins;
        if (root.mainPlayer.Alive() is not { camp: Camp.Red })
            return;
        GameLogicProcess.SetMirror();
        if (root.mainCamera.Alive()?.Transform is not { } camera)
            return;
        GameLogicProcess.MirrorTransform(camera);
        camera.LocalPosition = new Vec3(camera.LocalPosition.X, camera.LocalPosition.Y, GameLogicProcess.zCamera);
    }

    /// <summary>Makes the effect after its delay and keeps it before the camera.</summary>
    protected void ShowResultEffect(float delay, float frameTime, float scale)
    {
        var root = GameManager.Ins;
        if (battleResultEffect.Alive() is null)
        {
            if (root.delayShowBattleResultTickTime >= delay)
            {
                SetBattleSettleInfoFromServer();
                root.delayShowBattleResultTickTime = 0;
                battleResultEffect = ObjectPool.CreateParticleEffect(
                    root.roundResult == RoundResult.Win ? "UI_Moba_Battle_Victory" : "UI_Moba_Battle_Defeat");
            }
            root.delayShowBattleResultTickTime += frameTime;
        }
        if (battleResultEffect.Alive()?.Transform is not { } effect || root.mainCamera.Alive()?.Transform is not { } camera)
            return;
        float depth = GameLogicProcess.isMirror ? -root.battleResultEffectPosZ : root.battleResultEffectPosZ;
        var place = camera.LocalPosition;
        effect.Position = new Vec3(place.X, place.Y + root.battleResultEffectPosY, place.Z + depth);
        effect.LocalScale = new Vec3(scale, scale, scale);
        GameLogicProcess.MirrorTransform(effect);
    }
}
