namespace ZyQ;

/// <summary>Takes away all boxes that wait for an answer, as if each had been told no.</summary>
public class CloseTips : MachineAction
{
    public override void Enter()
    {
        Common_Tips.CloseAll();
        Finish();
    }
}

/// <summary>Says what the player is barred from, why, and until when.</summary>
public class ShowBan : MachineAction
{
    private const int UntilText = 943;

    public override void Enter()
    {
        string text = Login.content;
        if (Login.endTime > 0)
            text += "\n" + Lang.Text(UntilText).Replace("{0}", Common.GetServerDateTimeStr(Login.endTime, "yyyy-MM-dd HH:mm"), StringComparison.Ordinal);
        Common_Tips.ShowTips(CommonTipsType.Common_OK, CommonContentType.Common_Normal, 0, text, 0, _ => Finish());
    }
}
