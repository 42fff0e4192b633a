/*
 * Keeps click records in memory and writes them through the Load and Save hooks, which scripts can
 * patch. Construct loads everything once; after that, queries read only memory, and each change is
 * saved by the method that makes it. Single-use records only grow, while multiple-use flags are
 * set and cleared. The NeedCheck properties combine both kinds under one id.
 */
using System.Globalization;
using Zarn;

namespace UIMark;

/// <summary>Stores which red dots the player has seen.</summary>
/// <remarks>
/// A single-use pair needs a click until it is recorded, and then never again. Records go to a small journal, which the next load
/// merges into the main store. A multiple-use key needs a click whenever it has been flagged.
/// </remarks>
public partial class MarkStorage : MonoSingletonAC<MarkStorage>
{
    /// <summary>
    /// These keys name the stores in the hooks; changing one would leave the data saved under it
    /// unread.
    /// </summary>
    const string SingleUse = "singleUse";
    const string TmpSingleUse = "tmpSingleUse";
    const string MultipleUse = "multipleUse";
    const string PeriodUse = "periodUse";

    /// <summary>The last recorded period of each main key. The scripts define the periods.</summary>
    public readonly Dictionary<string, string> periodUseDic = [];

    readonly Dictionary<string, List<string>> singleUseDic = [];
    /// <summary>
    /// Holds only the clicks since this object loaded, so a click saves this small dictionary
    /// instead of the whole history.
    /// </summary>
    readonly Dictionary<string, List<string>> tmpSingleUseDic = [];
    List<string> multipleUseList = [];

    // True until first set to false, and whenever set to true.
    public bool NeedCheckCoat { get => NeedCheck(ConstMark.StorePainting); set => SetCheck(ConstMark.StorePainting, value); }

    public bool NeedCheckProp { get => NeedCheck(ConstMark.StoreProp); set => SetCheck(ConstMark.StoreProp, value); }

    public bool NeedCheckExchange { get => NeedCheck(ConstMark.StoreExchange); set => SetCheck(ConstMark.StoreExchange, value); }

    public bool NeedCheckPaintingTab { get => NeedCheck(ConstMark.PaintingTab); set => SetCheck(ConstMark.PaintingTab, value); }

    /// <summary>
    /// Records the sub keys not yet known, in the journal and in memory. Except also drops
    /// duplicates within the argument: with "a" recorded, ["a", "b", "b"] adds just "b".
    /// </summary>
    public void SingleUseClick(string mainKey, string[]? subKeys)
    {
        if (subKeys == null) return;
        var recorded = ListOf(singleUseDic, mainKey);
        var added = subKeys.Except(recorded).ToArray();
        AddToTmpDic(mainKey, added);
        recorded.AddRange(added);
    }

    /// <summary>Records a click on the main key as a whole, which has an empty sub key.</summary>
    public void SingleUseClick(string mainKey)
    {
        if (NeedSingleClick(mainKey)) SingleUseClick(mainKey, [""]);
    }

    public void SingleUseClick(ConstMark mainKey) => SingleUseClick(mainKey.ToString());

    /// <summary>
    /// A main key without any record counts as not clicked. Each sub key is judged separately.
    /// </summary>
    public bool NeedSingleClick(string mainKey, string subKey = "") => !singleUseDic.TryGetValue(mainKey, out var recorded) || !recorded.Contains(subKey);

    public bool NeedSingleClick(ConstMark mainKey, string subKey = "") => NeedSingleClick(mainKey.ToString(), subKey);

    /// <summary>
    /// Flags keys and saves only if one is new. Keys stay unique in the list, so the single Remove
    /// in MultipleUseClick is enough to clear one.
    /// </summary>
    public void MultipleUseSet(string[] keys)
    {
        var added = keys.Except(multipleUseList).ToArray();
        multipleUseList.AddRange(added);
        if (added.Length > 0) SaveList(MultipleUse, multipleUseList);
    }

    public void MultipleUseSet(string mainKey) => MultipleUseSet([mainKey]);

    public void MultipleUseSet(ConstMark mainKey) => MultipleUseSet(mainKey.ToString());

    public void MultipleUseClick(string mainKey)
    {
        if (multipleUseList.Remove(mainKey)) SaveList(MultipleUse, multipleUseList);
    }

    public void MultipleUseClick(ConstMark mainKey) => MultipleUseClick(mainKey.ToString());

    public bool NeedMultipleClick(string mainKey) => multipleUseList.Contains(mainKey);

    public bool NeedMultipleClick(ConstMark mainKey) => NeedMultipleClick(mainKey.ToString());

    public void PeriodSet<T>(string mainKey, T period)
    {
        // The invariant culture gives a number the same text under any device language, so it
        // still matches the saved one. A null period becomes an empty text.
        var text = Convert.ToString(period, CultureInfo.InvariantCulture) ?? "";
        if (periodUseDic.GetValueOrDefault(mainKey) == text) return;
        periodUseDic[mainKey] = text;
        SaveDic(PeriodUse, periodUseDic);
    }

    /// <param name="setVal">True first marks new planes.</param>
    public bool NeedCheckNewPlane(bool setVal = false)
    {
        if (setVal) MultipleUseSet(ConstMark.NewSelectPlane);
        return NeedMultipleClick(ConstMark.NewSelectPlane);
    }

    /// <summary>
    /// Flags one key per plane, such as "NewSelectPlane7". NeedCheckNewPlane tests the bare
    /// "NewSelectPlane", which this doesn't set.
    /// </summary>
    public void SetNewPlaneId(List<int> planeIds) => FlagEach(ConstMark.NewSelectPlane, planeIds);

    public void SetNewPainting(List<int> coatId) => FlagEach(ConstMark.RefitPainting, coatId);

    protected override void Construct()
    {
        WorldObject.Name = typeof(MarkStorage).FullName!;
        LoadCommonDic();
    }

    protected override void Release() { }

    void LoadCommonDic()
    {
        var journal = new Dictionary<string, List<string>>();
        LoadDic(TmpSingleUse, journal);
        LoadDic(SingleUse, singleUseDic);
        // The merged store is saved before the journal is deleted. If the program stops in
        // between, the next load merges the same journal again, and Union drops the duplicates.
        CombineDicToA(singleUseDic, journal);
        SaveDic(SingleUse, singleUseDic);
        DeleteCache(TmpSingleUse);
        // LoadList returns a list instead of filling one, which is why this field isn't readonly.
        multipleUseList = LoadList<string>(MultipleUse);
        LoadDic(PeriodUse, periodUseDic);
    }

    /// <summary>
    /// Merges b into a. A key missing from a takes over b's list itself, not a copy, so b should be
    /// discarded afterwards, as the journal is.
    /// </summary>
    static void CombineDicToA<K, V>(Dictionary<K, List<V>> a, Dictionary<K, List<V>> b) where K : notnull
    {
        foreach (var (key, list) in b) a[key] = a.TryGetValue(key, out var own) ? [.. own.Union(list)] : list;
    }

    void AddToTmpDic(string mainKey, string[] subKey)
    {
        ListOf(tmpSingleUseDic, mainKey).AddRange(subKey);
        SaveDic(TmpSingleUse, tmpSingleUseDic);
    }

    /// <summary>
    /// Adds an empty list for a missing key, so callers can append to the result directly.
    /// </summary>
    static List<string> ListOf(Dictionary<string, List<string>> map, string key) => map.TryGetValue(key, out var list) ? list : map[key] = [];

    void FlagEach(ConstMark kind, List<int> ids) => MultipleUseSet([.. ids.Select(id => $"{kind}{id}")]);

    bool NeedCheck(ConstMark key) => NeedMultipleClick(key) || NeedSingleClick(key);

    /// <summary>
    /// Setting true only raises the flag; the single-use record remains. Setting false must do both
    /// steps: without the record NeedSingleClick would keep the check needed, and without clearing
    /// the flag NeedMultipleClick would.
    /// </summary>
    void SetCheck(ConstMark key, bool isNeeded)
    {
        if (isNeeded)
        {
            MultipleUseSet(key);
            return;
        }

        SingleUseClick(key);
        MultipleUseClick(key);
    }
}
