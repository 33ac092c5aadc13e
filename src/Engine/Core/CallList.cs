namespace Engine;

/// <summary>Components that take one kind of call. A pass reaches those that were listed when it began.</summary>
internal sealed class CallList(int place, string name, Action<Component> call)
{
    private readonly List<Band> bands = [];

    private sealed class Band(int order)
    {
        public readonly int Order = order;
        public readonly List<Component?> Items = [];
        public int Holes;
        public bool Running;
    }

    public void Add(Component component)
    {
        if (component.Places[place] >= 0)
            return;
        var band = Find(component.UpdateOrder);
        component.Places[place] = band.Items.Count;
        band.Items.Add(component);
    }

    public void Remove(Component component)
    {
        int index = component.Places[place];
        if (index < 0)
            return;
        component.Places[place] = -1;
        var band = Find(component.UpdateOrder);
        band.Items[index] = null;
        band.Holes++;
    }

    public void Run()
    {
        for (int b = 0; b < bands.Count; b++)
        {
            var band = bands[b];
            if (band.Running)
                continue;
            band.Running = true;
            int count = band.Items.Count;
            for (int i = 0; i < count; i++)
            {
                var component = band.Items[i];
                if (component is { WasStarted: true })
                    Lifecycle.Call(component, call, name);
            }
            band.Running = false;
            if (band.Holes > 0)
                Close(band);
            // A call may have opened an earlier band, which moved this one on.
            while (b < bands.Count && bands[b] != band)
                b++;
        }
    }

    public void Clear() => bands.Clear();

    private void Close(Band band)
    {
        int kept = 0;
        for (int i = 0; i < band.Items.Count; i++)
        {
            var component = band.Items[i];
            if (component is null)
                continue;
            component.Places[place] = kept;
            band.Items[kept++] = component;
        }
        band.Items.RemoveRange(kept, band.Items.Count - kept);
        band.Holes = 0;
    }

    private Band Find(int order)
    {
        int i = 0;
        while (i < bands.Count && bands[i].Order < order)
            i++;
        if (i == bands.Count || bands[i].Order != order)
            bands.Insert(i, new Band(order));
        return bands[i];
    }
}
