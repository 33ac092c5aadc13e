namespace ZyQ;

/// <summary>Emoji and team signals.</summary>
public partial class Player
{
    protected Fix64 lastUseEmojiTime = Fix64.MinValue;
    protected Fix64 lastUseSignalTime = Fix64.MinValue;

    /// <summary>The id comes from the user's command: only templates marked as emoji are spawned.</summary>
    public void UseEmoji(string emojiId)
    {
        float cd = DataManager.Constant.EmojiCd;
        if (IsDead || GameTime.timef - lastUseEmojiTime <= (Fix64)cd || SkillManager.GetSkillPrefab(emojiId).Alive() is not { isEmoji: true })
            return;
        SkillManager.SpawnSkill(emojiId, camp, LogicPos, FixVector2.zero, this);
        lastUseEmojiTime = GameTime.timef;
        UIBattle.Ins.Alive()?.ShowEmojiCD(this, cd);
    }

    /// <summary>Changes nothing in the battle but the time of the last one.</summary>
    public void UseSginal(int signalID)
    {
        float cd = DataManager.Constant.SignalCDTime;
        if (GameLogicProcess.IsFillUpFrame || IsDead || GameTime.timef - lastUseSignalTime <= (Fix64)cd)
            return;
        lastUseSignalTime = GameTime.timef;
        UIBattle.Ins.Alive()?.ShowAniSignal(this, signalID);
        UIBattle.Ins.Alive()?.ShowSignalCD(this, cd);
    }

    public void SendSignalReq(int signal)
    {
        if (!GameLogicProcess.CanOperate())
            return;
        if (GameLogicProcess.foker is OfflineNetFoker)
            SendSignal(signal);
        else
            GameLogicProcess.SendMsg(new game.GameNoticeReq { noticeId = signal });
    }

    public void SendSignal(int signal) => UIBattle.Ins.Alive()?.ShowSignal(this, signal);
}
