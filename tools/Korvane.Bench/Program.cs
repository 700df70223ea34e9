using Korvane.Bench;

// A child's role is told apart before anything else is loaded, since its start and its memory may be what is measured.
return args switch
{
    [BareWindow.Role] => BareWindow.Show(),
    [StartTrial.Role, var folder] => StartTrial.Launch(folder),
    [WalkTrial.Role] => WalkTrial.WalkHere(),
    [Trial.Role, var name] => Trial.RunHere(name),
    _ => Benchmark.Run(args),
};
