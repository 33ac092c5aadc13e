using System.Globalization;

namespace Engine.Actions;

/// <summary>Base of actions that set something of a widget and, if asked, put back what this visit found when the state is left.</summary>
public abstract class WidgetSetter<TWidget, TValue> : MachineAction where TWidget : Component
{
    public Target actingObject = new();

    private TWidget? widget;
    private TValue before = default!;
    private bool remembers;

    /// <summary>Sets it anew in each frame.</summary>
    protected virtual bool Repeats => false;
    protected virtual bool Restores => false;

    public override void Enter()
    {
        widget = Find(actingObject.Value.Alive()) ?? widget.Alive();
        if (widget is null)
            LogHint($"there is no {typeof(TWidget).Name} to set");
        remembers = Restores && widget is not null;
        if (remembers)
            before = Read(widget!);
        Update();
        if (!Repeats)
            Finish();
    }

    public override void Update()
    {
        if (widget.Alive() is { } found)
            Apply(found);
    }

    public override void Exit()
    {
        if (remembers && widget.Alive() is { } found)
            Write(found, before);
        remembers = false;
    }

    protected virtual TWidget? Find(SceneObject? target) => target.Alive()?.Get<TWidget>();

    protected abstract TValue Read(TWidget found);
    protected abstract void Write(TWidget found, TValue value);

    /// <summary>Works out the value and writes it.</summary>
    protected abstract void Apply(TWidget found);

    /// <summary>As labels show it: whole numbers and texts as they are, others with seven digits at most.</summary>
    protected static string PlainText(Variable? variable) =>
        variable is Variable<float> number ? number.Value.ToString("G7", CultureInfo.InvariantCulture) : variable?.Text ?? "";
}

/// <summary>A colour, or single parts of it, for the picture or text at a path below the target.</summary>
public sealed class GraphicSetChildColor : WidgetSetter<Graphic, Color>
{
    public Param<string> childName = "";
    public Param<Color> color = new();
    public Param<float> red = new();
    public Param<float> green = new();
    public Param<float> blue = new();
    public Param<float> alpha = new();
    public bool resetOnExit;
    public bool everyFrame;

    protected override bool Repeats => everyFrame;
    protected override bool Restores => resetOnExit;

    protected override Graphic? Find(SceneObject? target) => target.Alive()?.ChildOrSelf(childName.Value)?.Get<Graphic>();
    protected override Color Read(Graphic found) => found.Color;
    protected override void Write(Graphic found, Color value) => found.Color = value;

    protected override void Apply(Graphic found)
    {
        var from = color.IsNone ? found.Color : color.Value;
        found.Color = new Color(Or(red, from.R), Or(green, from.G), Or(blue, from.B), Or(alpha, from.A));
    }

    private static float Or(Param<float> wanted, float otherwise) => wanted.IsNone ? otherwise : wanted.Value;
}

/// <summary>How much of a filled picture shows, from 0 to 1. Without such a child it is the target's own.</summary>
public sealed class ImageSetChildFillAmount : WidgetSetter<Image, float>
{
    public Param<string> childName = "";
    public Param<float> ImageFillAmount = 1f;
    public bool everyFrame;

    protected override bool Repeats => everyFrame;

    protected override Image? Find(SceneObject? target) => target.Alive()?.ChildOrSelf(childName.Value)?.Get<Image>() ?? target.Alive()?.Get<Image>();
    protected override float Read(Image found) => found.Fill;
    protected override void Write(Image found, float value) => found.Fill = value;
    protected override void Apply(Image found) => found.Fill = ImageFillAmount.Value;
}

/// <summary>Any value in the text at a path below the target. Whole numbers get marks between their thousands.</summary>
public sealed class SetChildText : WidgetSetter<Text, string>
{
    public Param<string> childName = "";
    public Variable? text;
    public bool resetOnExit;
    public bool everyFrame;

    protected override bool Repeats => everyFrame;
    protected override bool Restores => resetOnExit;

    protected override Text? Find(SceneObject? target) => target.Alive()?.ChildOrSelf(childName.Value)?.Get<Text>();
    protected override string Read(Text found) => found.Value;
    protected override void Write(Text found, string value) => found.Value = value;

    protected override void Apply(Text found) =>
        found.Value = text is Variable<int> number ? number.Value.ToString("N0", CultureInfo.InvariantCulture) : PlainText(text);
}

/// <summary>Whether people can work the widget at a path below the target.</summary>
public sealed class SetIsInteractableChild : WidgetSetter<Selectable, bool>
{
    public Param<string> childName = "";
    public Param<bool> isInteractable = false;

    /// <summary>The other way round.</summary>
    public Param<bool> isReverse = false;
    public bool resetOnExit;

    protected override bool Restores => resetOnExit;

    public override void Enter()
    {
        if (Find(actingObject.Value) is null)
            LogHint($"there is no widget at '{childName.Value}'");
        else
            base.Enter();
    }

    protected override Selectable? Find(SceneObject? target) => target.Alive()?.ChildOrSelf(childName.Value)?.Get<Selectable>();
    protected override bool Read(Selectable found) => found.Interactable;
    protected override void Write(Selectable found, bool value) => found.Interactable = value;
    protected override void Apply(Selectable found) => found.Interactable = isInteractable.Value != isReverse.Value;
}

/// <summary>The material that the target's picture or text is drawn with.</summary>
public sealed class SetMaterial : WidgetSetter<Graphic, Material?>
{
    public Param<Material?> material = new();
    public bool resetOnExit;
    public bool everyFrame;

    protected override bool Repeats => everyFrame;
    protected override bool Restores => resetOnExit;

    protected override Material? Read(Graphic found) => found.Material;
    protected override void Write(Graphic found, Material? value) => found.Material = value;
    protected override void Apply(Graphic found) => found.Material = material.Value;
}

/// <summary>Any value in the target's text, cut with dots where it has no room.</summary>
public sealed class TextSetTextEllipsis : WidgetSetter<Text, string>
{
    public Variable? text;
    public bool resetOnExit;
    public bool everyFrame;

    protected override bool Repeats => everyFrame;
    protected override bool Restores => resetOnExit;

    protected override string Read(Text found) => found.Value;
    protected override void Write(Text found, string value) => found.Value = value;
    protected override void Apply(Text found) => found.SetTextWithEllipsis(PlainText(text));
}
