using Korvane.Balance;

return args is [Squadron.Role] ? Squadron.Serve() : await Report.Run(args);
