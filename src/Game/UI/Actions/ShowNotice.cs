using System.Globalization;

namespace ZyQ;

/// <summary>A line that says something in passing, or a box that wants to be read.</summary>
public class ShowNotice : MachineAction
{
    private const int Other = 399;

    /// <summary>Added to the code gives the text.</summary>
    [Authored] public Param<int> firstText = 0;

    [Authored] public Param<int> code = 0;

    /// <summary>Said when the code has no words of its own; {0} is the code.</summary>
    [Authored] public Param<int> otherText = Other;

    /// <summary>Stands for {0}, where that isn't the code.</summary>
    [Authored] public Param<int> number = new();

    [Authored] public bool asBox;

    /// <summary>Sent with the code when the box has been read, even if the machine has moved on meanwhile.</summary>
    [Authored] public MachineEvent readEvent;

    public override void Enter()
    {
        string text = Lang.Text(firstText.Value + code.Value);
        if (text.Length == 0)
            text = Lang.Text(otherText.Value);
        text = text.Replace("{0}", (number.IsNone ? code : number).Value.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal);
        if (asBox)
        {
            int said = code.Value;
            Common_Tips.ShowTips(CommonTipsType.Common_OK, CommonContentType.Common_Normal, 0, text, 0, _ => OnRead(said));
            return;
        }
        Notice.Show(text);
        Finish();
    }

    private void OnRead(int said)
    {
        Machine.EventData = new EventData { Int = said };
        Send(readEvent);
    }
}
