namespace ZyQ;

public abstract partial class BattleGameMode
{
    public bool hasShowBattleSettle;

    /// <summary>Real seconds from the end of play to the settlement.</summary>
    protected virtual float SettleDelay => GameManager.Ins.delayShowSettleDuration;

    /// <summary>One drawn frame between the end of play and the settlement.</summary>
    protected abstract void ShowEnding(float frameTime);

    protected abstract void OnShowSettle();

    protected override void UpdateImpl()
    {
        if (!TickLoading())
            return;
        var root = GameManager.Ins;
        if (root.isRoundProcessing)
        {
            GameLogicProcess.Tick();
            root.UpdateCamera();
            UIBattle.Ins.Alive()?.UpdateRender();
            ShowGoal();
        }
        else if (root.isRoundEnding && !hasShowBattleSettle)
        {
            UpdateEnding(root);
        }
    }

    protected static void ShowHeadIcons(Predicate<Player> isShown)
    {
        if (UIBattle.Ins.Alive() is not { } hud)
            return;
        hud.FindReliveUI();
        var players = ActorManager.GetPlayers();
        bool isCounted = !GameManager.Ins.IsMOBAMode && !GameManager.Ins.IsForceRiteMode;
        for (int i = 0; i < players.Count; i++)
        {
            if (isShown(players[i]))
                hud.ShowReliveCDIcon(players[i], 0, isCounted ? i : 0, "");
        }
    }

    /// <summary>Shows the result of a fight without teams, or of more than two.</summary>
    protected static void ShowDungeonSettle()
    {
        GameLogicProcess.Stop();
        UIBattle.Ins.Alive()?.Show(false);
        if (Login.curTutorialStage == 0)
        {
            GameManager.Ins.FinishedTutorialBattleStage();
            return;
        }
        UIManager.Ins.Alive()?.SendEvent("ShowDungeonBattleSettleUIEvent");
        Login.CountDungeonGame();
    }

    private void UpdateEnding(GameManager root)
    {
        // Only the dungeon still has a source of frames here: the others fight on behind the zooming camera.
        GameLogicProcess.TickFrame(true);
        HideGoal();
        if (root.delayShowSettleTickTime == 0)
            UIManager.Ins.Alive()?.SendEvent(UIManager.MusicMachine, "StopBGMEvent");
        float frameTime = Clock.FrameTime;
        if (root.delayShowSettleTickTime >= SettleDelay)
        {
            root.delayShowSettleTickTime = 0;
            hasShowBattleSettle = true;
            OnShowSettle();
        }
        else
        {
            ShowEnding(frameTime);
        }
        root.delayShowSettleTickTime += frameTime;
        if (Login.curTutorialStage == 0)
            root.delayShowSettleTickTime = SettleDelay;
    }
}
